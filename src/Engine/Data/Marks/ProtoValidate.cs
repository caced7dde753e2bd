/// <summary>A rule that a value can be asked for by itself.</summary>
[AttributeUsage(AttributeTargets.Property)]
public abstract class ProtoValidate : DataValidatorAttribute
{
    public abstract bool Eval(object? value);
}
