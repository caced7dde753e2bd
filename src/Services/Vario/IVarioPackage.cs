/*
 * Hands out the experiment service, or null without one.
 */
namespace Orvane.Qkit.Services.Vario;

public interface IVarioPackage
{
    VarioServiceBase? Service { get; }
}
