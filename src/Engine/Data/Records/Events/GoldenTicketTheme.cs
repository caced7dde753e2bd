/// <summary>
/// Numbers the themes a golden-ticket region can have; an unset one is Tamsin.
/// </summary>
public enum GoldenTicketTheme
{
    Tamsin = 0,
    Odessa = 1,
    Gubbert = 2,
    Quilla = 3,
    Pellam = 4,
}
