/// <summary>A price or a count: 0 or more.</summary>
public class ProtoValidateNonNegativeInt32 : ProtoValidate
{
    public override bool Eval(object? value) => (int)value! >= 0;
}
