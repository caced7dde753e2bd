using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using static Stage.Ui;

/// <summary>
/// The look of a dialog that has no layout of its own, made from what it declares: all widgets that its code holds stand on it under their names,
/// its view model's properties are shown, its functions and answers are buttons. Plain, but it can be used from its first day.
/// </summary>
public static partial class DerivedLayout
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>With more than that, they have to be scrolled.</summary>
    private const int MostParts = 6;

    /// <summary>Public, but no button: the dialog's life, and what others call.</summary>
    private static string[] _noButtons =
        [
            "Setup",
            "OnClose",
            "AddCloseDelegate",
            "OnDialogClosing",
            "OnOrientationChanged",
            "WillSwitchOrientation",
            "NotifyAllPropertiesChanged",
            "UpdateObservingEnabled"
        ];

    public static Element Of(Component dialog, ViewModelBase? model, DialogAttribute about)
    {
        var title = about.Title != "" ? QLoc.T("Dialogs", about.Title) : WordsOf(dialog.GetType().Name.Replace("Dialog", ""));
        List<Element> parts = [];
        if ((model.OrNull() ?? dialog as ViewModelBase).OrNull() is { } shown) parts.AddRange(PropertiesOf(shown));
        parts.AddRange(PartsOf(dialog));
        if (parts.Count == 0) parts.Add(Text(QLoc.T("Dialogs", "NotBuiltYet")));
        var body = Column(12, [.. parts]);
        List<Element> rows = [Space(420, 16), parts.Count > MostParts ? Scroll(560, 350, body) : body, Space(0, 4)];
        var buttons = ButtonsOf(dialog, model, about.Results).ToArray();
        for (var i = 0; i < buttons.Length; i += 3) rows.Add(Row(16, buttons.AsSpan(i, Math.Min(3, buttons.Length - i))));
        return Frame("panel-large", 48, 44, Column(12, [.. rows])).Shape(static box => (box.MostWidth, box.RoomBesideOver) = (700, 165)).Add<HitArea>()
            .Over(.5f, 0, Ribbon("teal", title).Named("Title"), 0, 12)
            .CanClose();
    }

    /// <summary>"NumLivesLeft" reads "Lives left".</summary>
    public static string WordsOf(string name)
    {
        name = Prefix().Replace(name.TrimStart('_'), "");
        var words = Word().Replace(name, static match => match.Index == 0 ? match.Value : " " + match.Value.ToLowerInvariant());
        return words == "" ? name : char.ToUpperInvariant(words[0]) + words[1..];
    }

    /// <summary>Fills each widget that the class declares, so that its code finds what it counts on.</summary>
    private static IEnumerable<Element> PartsOf(Component dialog)
    {
        for (var type = dialog.GetType(); type != typeof(ModalDialog) && type != typeof(ViewModelBase) && type != typeof(Component); type = type.BaseType!)
            foreach (var field in type.GetFields(Own))
            {
                if (field.IsInitOnly || field.Name.Contains('<') || field.GetValue(dialog) != null) continue;
                var element = field.FieldType;
                if (element.IsArray) element = element.GetElementType()!;
                if (element != field.FieldType)
                {
                    if (PartOf(element, field.Name) == null) continue;
                    var all = Array.CreateInstance(element, 3);
                    field.SetValue(dialog, all);
                    yield return Row(10,
                        [.. Enumerable.Range(0, 3).Select(i => PartOf(element, field.Name + (i + 1))!.Do(built => all.SetValue(Find(built, element), i)))]);
                }
                else if (PartOf(element, field.Name) is { } part)
                {
                    yield return part.Do(built => field.SetValue(dialog, Find(built, element)));
                }
            }
    }

    private static object? Find(SceneObject built, Type type) =>
        type == typeof(SceneObject) ? built : built.AllBelow<Component>(true).Find(type.IsInstanceOfType);

    private static Element? PartOf(Type type, string name)
    {
        if (type == typeof(SceneObject)) return new Element(name);
        if (!typeof(Component).IsAssignableFrom(type)) return null;
        if (type.IsAssignableFrom(typeof(Label)) && typeof(Widget).IsAssignableFrom(type)) return Text("", StyleOf(name)).Named(name);
        if (type == typeof(PictureWidget)) return Icon("", 80).Named(name);
        if (type == typeof(Button)) return Button("white", WordsOf(name)).Named(name);
        if (type == typeof(Toggle)) return Row(10, Switch(false), Text(WordsOf(name))).Named(name);
        if (type == typeof(Slider)) return Ui.Slider(0, 300).Named(name);
        if (type == typeof(ProgressBar)) return Bar("green", 0, 300).Named(name);
        if (type == typeof(TextInput)) return Field("", 300, WordsOf(name)).Named(name);
        if (type == typeof(JXButtonCallDelegate)) return Button("white", WordsOf(name)).Named(name).Add<JXButtonCallDelegate>();
        if (type == typeof(Animator)) return new Element(name).Add<Animator>();
        if (type == typeof(ClipPlayer)) return new Element(name).Add<ClipPlayer>();
        if (type == typeof(Grid)) return new Element(name).Add<Grid>();
        if (type == typeof(JXLocLabel)) return Text("", StyleOf(name)).Named(name).Add<JXLocLabel>();
        return null;
    }

    private static IEnumerable<Element> PropertiesOf(ViewModelBase model)
    {
        var properties = ViewModelMethodCache.PropertiesOf(model.GetType()).Where(static p => p.DeclaringType != typeof(ViewModelBase)).ToArray();
        foreach (var property in properties)
        {
            if (ShownBy(property.Name, property.PropertyType) is not { } element) continue;
            var stem = StemOf(property.Name);
            var condition = Array.Find(properties, other =>
                other.PropertyType == typeof(bool) && Condition().Match(other.Name) is { Success: true } match && match.Groups[1].Value == stem);
            yield return condition == null ? element : element.ShownIf(condition.Name);
        }
    }

    private static Element? ShownBy(string name, Type type)
    {
        if (type == typeof(string) && Picture().IsMatch(name)) return Icon("", 96).Named(name).ShowsPicture(name);
        if (type == typeof(string)) return Text("", StyleOf(name)).Named(name).Shows(name);
        if (type == typeof(float) && Share().IsMatch(name)) return Bar("green", 0, 320).Named(name).ShowsShare(name);
        if (type.IsPrimitive && type != typeof(bool)) return Text("", TextStyle.Lead).Named(name).Shows(name, WordsOf(name).Replace("{", "") + ": {0}");
        return type != typeof(string) && typeof(ICollection).IsAssignableFrom(type)
            ? Column(4).Named(name).Add<DerivedList>(list => list.Property = name)
            : null;
    }

    private static IEnumerable<Element> ButtonsOf(Component dialog, ViewModelBase? model, string[] results)
    {
        foreach (var function in FunctionsOf(dialog))
            yield return Button("white", WordsOf(function.Name), 150, 52).OnClick(function.CreateDelegate<Action>(dialog));
        if (model.Exists() && model != dialog)
            foreach (var function in FunctionsOf(model)) yield return Button("white", WordsOf(function.Name), 150, 52).Calls(function.Name);
        for (var i = results.Length - 1; i >= 0; i--)
        {
            var button = Button(i == 0 ? "green" : "white", WordsOf(results[i]), 150, 56).Answers(results[i]);
            yield return i == 0 ? button.OnEnter() : button;
        }
    }

    private static IEnumerable<MethodInfo> FunctionsOf(Component owner)
    {
        var seen = new HashSet<string>(_noButtons);
        for (var type = owner.GetType(); type != typeof(ModalDialog) && type != typeof(ViewModelBase) && type != typeof(Component); type = type.BaseType!)
            foreach (var method in type.GetMethods(Own))
                if (method is { IsPublic: true, IsSpecialName: false, IsStatic: false }
                    && method.ReturnType == typeof(void)
                    && method.GetParameters().Length == 0
                    && Function().IsMatch(method.Name) && seen.Add(method.Name)) yield return method;
    }

    private static TextStyle StyleOf(string name) => Title().IsMatch(name) ? TextStyle.Headline : Time().IsMatch(name) ? TextStyle.Note : TextStyle.Body;

    private static string StemOf(string name) => Ending().Replace(name, "");

    [GeneratedRegex("[A-Z][a-z]*|[0-9]+")]
    private static partial Regex Word();

    [GeneratedRegex("^(On|Num|_)(?=[A-Z])|(?<=.)(Label|Button|Text|Click|Clicked|Pressed|Press)$")]
    private static partial Regex Prefix();

    [GeneratedRegex("(Label|Button|Text|Icon|Sprite|Amount|Count|Name)$")]
    private static partial Regex Ending();

    [GeneratedRegex("^(?:Has|Is|Show|Should|ShouldShow)([A-Z].*)$")]
    private static partial Regex Condition();

    [GeneratedRegex("Icon|Sprite|Picture|Image")]
    private static partial Regex Picture();

    [GeneratedRegex("Progress|Percent|Ratio|Fill")]
    private static partial Regex Share();

    [GeneratedRegex("Title|Header|Name")]
    private static partial Regex Title();

    [GeneratedRegex("Time|Countdown")]
    private static partial Regex Time();

    [GeneratedRegex("^On[A-Z]|Click$|Clicked$|Pressed$|^Close$")]
    private static partial Regex Function();
}
