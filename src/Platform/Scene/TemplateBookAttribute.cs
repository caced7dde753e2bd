namespace Stage;

/// <summary>
/// Marks a static class whose <c>public static void Register()</c> names templates (and scenes). The stage finds it by
/// itself when the first template is asked for.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateBookAttribute : Attribute;
