using System.Reflection;

/// <summary>A template for each dialog there is: its components on one object, and its layout below.</summary>
[TemplateBook]
public static class DialogTemplates
{
    public const string Folder = "UITemplateFolder/";

    private static Dictionary<string, string> _pathFromTypeName = [];

    /// <summary>By the short names of their classes.</summary>
    public static IReadOnlyDictionary<string, string> PathFromTypeName
    {
        get
        {
            Templates.Find(Folder); // reads the books, if nobody has asked for a template yet
            return _pathFromTypeName;
        }
    }

    public static void Register()
    {
        foreach (var assembly in FreshStart.GameAssemblies())
            foreach (var type in assembly.GetTypes())
                if (IsDialog(type))
                {
                    var path = Folder + type.Name;
                    _pathFromTypeName[type.Name] = path;
                    Templates.Add(path, root => Build(root, type));
                }
    }

    private static bool IsDialog(Type type) =>
        typeof(Component).IsAssignableFrom(type) && !type.IsAbstract && !type.ContainsGenericParameters
        && type != typeof(ModalDialog) && type != typeof(ModalDialogOriented) && (typeof(ModalDialog).IsAssignableFrom(type) || type.IsDefined(typeof(DialogAttribute), false));

    private static void Build(SceneObject root, Type type)
    {
        root.Add<JXDialog>(dialog => (dialog.dialogIdentifier, dialog.hitZone) = (type.Name, UiRoot.ScreenSize));
        root.Add<Panel>();
        var about = type.GetCustomAttribute<DialogAttribute>() ?? new DialogAttribute();
        var model = about.ViewModel == null ? null : (ViewModelBase)root.Add(about.ViewModel);
        var dialog = root.Add(type);
        (dialog is IHasLayout own ? own.Layout() : DerivedLayout.Of(dialog, model, about)).Build(root);
    }
}
