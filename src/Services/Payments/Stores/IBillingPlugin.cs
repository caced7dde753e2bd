namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// A shop's own program, outside the game. It is asked by the name of a method, with texts, and answers later through the callbacks whose ids it was given.
/// </summary>
public interface IBillingPlugin
{
    void Call(string method, params string?[] arguments);
}
