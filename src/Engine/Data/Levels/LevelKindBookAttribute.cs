/// <summary>Marks a static class whose <c>public static LevelKind Kind</c> says what is different about the levels of a mode. It is found by itself.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LevelKindBookAttribute : Attribute;
