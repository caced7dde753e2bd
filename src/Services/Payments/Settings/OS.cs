namespace Orvane.Payments.IAP;

/// <summary>Words of the payments service for where somebody plays.</summary>
public enum OS
{
    IOS = 0,
    Mac = 1,
    Android = 2,
    Web = 3,
    Windows = 4,
    Unknown = 5,
}

public enum FormFactor
{
    Phone = 0,
    Tablet = 1,
    Universal = 2,
    Unknown = 3,
}
