using System.Reflection;
using static Stage.Ui;

/// <summary>
/// What makers need again and again, to be pressed. Whatever bears <see cref="DebugMenuCallable"/> stands in it, and the console keeps what it says.
/// </summary>
public sealed class DebugMenu : DeveloperSheet
{
    private const int ListWidth = 430;
    private const int Height = 430;

    private static IReadOnlyList<Page>? _pages;

    private string _page = "Board";

    /// <summary>In the order of their names.</summary>
    public static IReadOnlyList<Page> Pages => _pages ??= [.. typeof(DebugMenu).Assembly.GetTypes()
        .Select(static type =>
            new Page(type.Name.Replace("Entries", ""), [.. type.GetMembers(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .Select(static member => (member, Mark: member.GetCustomAttribute<DebugMenuCallable>()!))
                .Where(static entry => entry.Mark != null)
                .OrderBy(static entry => entry.Mark.SortKey)
                .ThenBy(static entry => entry.member is MethodInfo)]))
        .Where(static page => page.Entries.Count > 0).OrderBy(static page => page.Name, StringComparer.Ordinal)];

    protected override string Title => "Debug menu (F2)";

    protected override float Width => ListWidth + 122;

    protected override Vector2 FirstPlace => new(320, 0);

    /// <summary>Does what a line of the console does. If that has an answer, the console opens with it.</summary>
    public static void Tell(string line)
    {
        var (console, known) = (JXDebugConsole.Instance, JXDebugConsole.Instance.Messages.Count);
        console.EvalInputString(line);
        if (console.Messages.Count > known + 1) console.IsOpen = true; // the line itself is repeated in any case
    }

    protected override Element Build() => new("Menu", static box => (box.Flow, box.Gap) = (BoxFlow.Row, 12),
        Column(6,
            [.. Pages.Select(page => Button(page.Name == _page ? "green" : "white", page.Name, 110, 38).Named(page.Name).OnClick(() => Turn(page.Name)))]),
        Scroll(ListWidth, Height,
            Column(8, [.. Pages.First(page => page.Name == _page).Entries.Select(static entry => Show(entry.Member, entry.Mark.FriendlyName))])));

    private static Element Show(MemberInfo member, string name) => member is PropertyInfo property
        ? Row(10, Line(name, Writing),
            Switch((bool)property.GetValue(null)!).Named(name).With<Toggle>(toggle => toggle.Changed += isOn => property.SetValue(null, isOn))).Growing()
        : Press(name, ((MethodInfo)member).CreateDelegate<Action>(), ListWidth - 50);

    private void Turn(string page)
    {
        _page = page;
        Renew();
    }

    public sealed record Page(string Name, IReadOnlyList<(MemberInfo Member, DebugMenuCallable Mark)> Entries);
}
