namespace Orvane.Payments.IAP;

public enum Environment
{
    Production = 0,
    Staging = 1,
    Smoke = 2,
    Smoke2 = 3,
    Smoke3 = 4,
    Smoke4 = 5,
    Local = 6,
}
