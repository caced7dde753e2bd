/*
 * Tells events apart; sent in small letters, as "view".
 */
namespace Orvane.Qkit.Services.Vario;

public enum VarioEventType
{
    View,
    Result,
}
