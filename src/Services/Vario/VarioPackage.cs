/*
 * Makes its own service from the common package, and gives null for it once disposed or if that
 * package was null.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Vario;

public sealed class VarioPackage : VarioPackageBase
{
    private readonly VarioService? _service;
    private bool _disposed;

    public VarioPackage(ServicesCommonPackageBase? servicesCommon)
    {
        if (Preconditions.NotNull(servicesCommon, "servicesCommon")) _service = new VarioService(servicesCommon!.Client!, servicesCommon.Settings!);
    }

    public override VarioServiceBase? Service => Preconditions.False(_disposed, "disposed") ? _service : null;

    /// <summary>
    /// Only sets the mark; a service already handed out isn't touched.
    /// </summary>
    protected override void Dispose(bool disposing) => _disposed = true;
}
