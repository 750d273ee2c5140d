namespace Qel.Shop;

/// <summary>Whether somebody has ever paid, which decides what he is offered.</summary>
enum UserType { Free, Paid }
