namespace Orvane.Qkit.QLocalization;

public interface IStringPackageSerializer
{
    string? Serialize(StringPackage inputPackage);
    /// <summary>Nothing when the input is no text or no JSON.</summary>
    StringPackage? Deserialize(object? input);
}
