/// <summary>Its film is there, and so are its subtitles, one after the other.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ProtoVideoValidator : DataValidatorAttribute;
