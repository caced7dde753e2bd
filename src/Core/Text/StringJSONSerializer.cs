namespace Orvane.Qkit.QLocalization;

public sealed class StringJSONSerializer : IStringPackageSerializer
{
    public string? Serialize(StringPackage inputPackage) => throw new NotImplementedException();
    public StringPackage? Deserialize(object? input) => throw new NotImplementedException();
}
