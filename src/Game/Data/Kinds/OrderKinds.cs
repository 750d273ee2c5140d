namespace Qel.Data;

/// <summary>What an order pays in.</summary>
enum OrderCurrencyType { GoldType, ElixirType }

/// <summary>What an order pays better than others do.</summary>
enum OrderRewardType { GoldFocusRate, BalanceRate, XPFocusRate }

/// <summary>Whether an order asks for what is in stock, or for any product that the clan can make.</summary>
enum OrderType { StockRate, UnlockRate }

/// <summary>What goes on at a place where customers wait.</summary>
enum OrderItemStatus { HasItem, Penalty, Countdown, Locked, Empty }
