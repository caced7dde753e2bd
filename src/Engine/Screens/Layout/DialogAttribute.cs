/// <summary>What can't be seen from a dialog's class. Those that derive from <see cref="ModalDialog"/> need it only for that.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DialogAttribute : Attribute
{
    /// <summary>Stands beside the dialog; the binders find it.</summary>
    public Type? ViewModel { get; init; }

    /// <summary>What its opener waits for, the main answer first; "Close" is always among them.</summary>
    public string[] Results { get; init; } = [];

    /// <summary>The key of its title in the package "Dialogs".</summary>
    public string Title { get; init; } = "";
}
