using System.Globalization;
using MarzelMatch.Data;

/// <summary>A value like a setting, but read strictly: a number that is missing or malformed is an error.</summary>
[ProtoDerivedFromData(227)]
[NoEffect]
public class ProtoTuning : ProtoData
{
    [Field(2)] public string? stringValue { get; set; }
    [Field(3)] public ProtoExpression? expressionValue { get; set; }

    public static implicit operator string?(ProtoTuning tuning) => tuning.stringValue;

    public static implicit operator int(ProtoTuning tuning) => int.Parse(tuning.stringValue!, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public static implicit operator float(ProtoTuning tuning) =>
        float.Parse(tuning.stringValue!, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    public static implicit operator ProtoExpression?(ProtoTuning tuning) => tuning.expressionValue;
}
