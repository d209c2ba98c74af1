// What the app asks for of each record.

const COST_FIELDS =
  'id, date, isChargeable, rate, comments, currency(id, code, factor), vatType(id, name, number, percentage), amountCurrencyIncVat, costCategory(id, description),paymentType(id, description)'

// The service reads a missing comma behind a parenthesis as one.
export const TRAVEL_EXPENSE_ITEM_FIELDS = `id, amount, number, title, travelDetails(destination, departureFrom, departureDate, returnDate, purpose, departureTime, returnTime, isForeignTravel, isDayTrip) project(id, displayName, isInternal), costs(${COST_FIELDS}), isChargeable, isIncludeAttachedReceiptsWhenReinvoicing, mileageAllowances(*, passengers(*), drivingStops(*), tollCost(${COST_FIELDS}), trailerSupplement(*), passengerSupplement(*, passengers(*))), accommodationAllowances(id, count, rate, amount, rateType, rateCategory, zone, location, address), perDiemCompensations(*, rateType(*), rateCategory(*)), state, rejectedComment, rejectedBy(firstName,lastName)employee(firstName,lastName,pictureId)`

export const TRAVEL_EXPENSE_LIST_FIELDS =
  'id,amount,paymentAmount,title,travelDetails(destination,departureDate,purpose),number,costs(id, costCategory(description), comments, date),mileageAllowances(id, departureLocation, destination, amount),perDiemCompensations(id), accommodationAllowances(id), state, date,employee(id,firstName,lastName),project(id,displayName)'

export const PROJECT_FIELDS = 'id, displayName, isInternal, startDate'
export const ORDER_FIELDS = 'id, number, customer(id, name)'
export const COST_CATEGORIES_FIELDS =
  'id,description,vatType(id),showOnTravelExpenses,showOnEmployeeExpenses,isInactive'
export const PAYMENT_TYPES_FIELDS = 'id,description,showOnTravelExpenses,showOnEmployeeExpenses'
export const CURRENCY_WITH_RATES_FIELDS =
  'targetCurrencyId,code,factor,date,rate,sourceCurrency(id,code)'
