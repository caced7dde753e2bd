using System.Reflection;

namespace Stage;

/// <summary>Which of the repeated calls a type of component answers, so that the stage need not make the others.</summary>
[Flags]
internal enum ComponentCalls
{
    None = 0,
    FirstRun = 1,
    FixedStep = 2,
    Frame = 4,
    LateFrame = 8,
    Focus = 16,

    /// <summary>No call: pictures are drawn with it.</summary>
    Drawn = 32,
}

internal static class ComponentCallTable
{
    private static Dictionary<Type, ComponentCalls> _known = [];

    public static ComponentCalls Of(Type type)
    {
        if (_known.TryGetValue(type, out var calls)) return calls;
        if (Answers(type, nameof(Component.OnFirstRun))) calls |= ComponentCalls.FirstRun;
        if (Answers(type, nameof(Component.OnFixedStep))) calls |= ComponentCalls.FixedStep;
        if (Answers(type, nameof(Component.OnFrame))) calls |= ComponentCalls.Frame;
        if (Answers(type, nameof(Component.OnLateFrame))) calls |= ComponentCalls.LateFrame;
        if (Answers(type, nameof(Component.OnFocus)) || Answers(type, nameof(Component.OnPause))) calls |= ComponentCalls.Focus;
        if (Array.Exists(Drawing.Parts, part => part.IsAssignableFrom(type))) calls |= ComponentCalls.Drawn;
        return _known[type] = calls;
    }

    private static bool Answers(Type type, string call)
    {
        for (var t = type; t != typeof(Component); t = t.BaseType!)
            if (t.GetMember(
                call, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Length > 0)
                return true;
        return false;
    }
}
