/*
 * Names the environments, which VarioService sends in small letters.
 */
namespace Orvane.Qkit.Services.Vario;

public enum VarioEnvironment
{
    Production,
    Staging,
    Development,
}
