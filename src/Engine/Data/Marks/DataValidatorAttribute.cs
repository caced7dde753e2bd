/// <summary>Says what a field of a record must hold. The content builder checks it; the running game doesn't.</summary>
public abstract class DataValidatorAttribute : Attribute;
