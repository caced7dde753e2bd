using System.Reflection;
using Orvane.Core.OstelUtil;

/// <summary>A template for each dialog there is: its components on one object, and its layout below.</summary>
[TemplateBook]
public static class DialogTemplates
{
    public const string Folder = "UITemplateFolder/";

    private const string Example = "Example";
    private const string OpenExample = "OpenExample";

    private static Dictionary<string, string> _pathFromTypeName = [];
    private static Dictionary<string, Type> _typeFromName = [];

    /// <summary>By the short names of their classes.</summary>
    public static IReadOnlyDictionary<string, string> PathFromTypeName
    {
        get
        {
            Templates.Find(Folder); // lists them, if nobody has asked for one yet
            return _pathFromTypeName;
        }
    }

    /// <summary>
    /// For who only wants to look at one. Most dialogs are told by their opener what they show: a static method OpenExample does it in his place.
    /// </summary>
    public static SceneObject? Open(string typeName)
    {
        var path = PathFromTypeName[typeName];
        if (_typeFromName[typeName].GetMethod(OpenExample, BindingFlags.Public | BindingFlags.Static) is not { } example)
            return ModalDialog.DoModal(Templates.Find(path));
        example.CreateDelegate<Action>()();
        return JXUIManager.Instance.OrNull()?.GetOpenDialogs().LastOrDefault(open => open.dialogIdentifier == typeName)?.Object;
    }

    public static void Register() => Templates.AddLater(Folder, ListDialogs);

    private static void ListDialogs()
    {
        foreach (var type in TypeScanner.FindInheritedTypes(OstelAssemblies.GetScriptAssemblies(), typeof(Component)).Where(IsDialog))
        {
            var path = Folder + type.Name;
            _pathFromTypeName[type.Name] = path;
            _typeFromName[type.Name] = type;
            Templates.Add(path, root => Build(root, Make(type)));
        }
    }

    private static bool IsDialog(Type type) =>
        !type.IsAbstract && !type.ContainsGenericParameters
        && type != typeof(ModalDialog)
        && type != typeof(ModalDialogOriented)
        && (typeof(ModalDialog).IsAssignableFrom(type) || type.IsDefined(typeof(DialogAttribute), false));

    /// <summary>A template for one opening, of a dialog that was made with what it shows.</summary>
    public static Template Of(Component dialog) => new(Folder + dialog.GetType().Name, root => Build(root, dialog));

    /// <summary>Opened by its name alone, a dialog that needs something to show shows its example.</summary>
    private static Component Make(Type type) =>
        type.GetConstructor(Type.EmptyTypes) != null ? (Component)Activator.CreateInstance(type)!
        : type.GetProperty(Example, BindingFlags.Public | BindingFlags.Static)?.GetValue(null) is Component example ? example
        : throw new InvalidOperationException($"{type.Name} can't be opened by name: it needs a constructor without arguments, or a static property {Example}");

    private static void Build(SceneObject root, Component dialog)
    {
        var type = dialog.GetType();
        root.Add<JXDialog>(dialog => (dialog.dialogIdentifier, dialog.hitZone) = (type.Name, UiRoot.ScreenSize));
        root.Add<Panel>();
        var about = type.GetCustomAttribute<DialogAttribute>() ?? new DialogAttribute();
        var model = about.ViewModel == null ? null : (ViewModelBase)root.Add(about.ViewModel);
        root.Add(dialog);
        if (dialog is IFollows follows) Follower.Add(root, follows);
        (dialog is IHasLayout own ? own.Layout() : DerivedLayout.Of(dialog, model, about)).Build(root);
    }
}
