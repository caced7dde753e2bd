/// <summary>
/// Adds nothing to ModalDialog but a type of its own.
/// </summary>
public class ConfirmDialog : ModalDialog;
