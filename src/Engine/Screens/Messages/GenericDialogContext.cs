/// <summary>What happens when a message is answered.</summary>
public class GenericDialogContext(bool showCloseButton = false, Action? closeCallback = null, Action? cancelCallback = null, Action? buttonCallback = null)
{
    public bool ShowCloseButton = showCloseButton;
    public Action? CloseCallback = closeCallback;
    public Action? CancelCallback = cancelCallback;
    public Action? ButtonCallback = buttonCallback;
}
