/// <summary>What a dialog makes of one press of Escape. Once somebody has forbidden something, nobody after him can allow it again.</summary>
public class BackButtonFlags
{
    private bool closeDialogInEngine = true;
    private bool backButtonEnabled = true;

    /// <summary>The dialog is closed when all have been asked.</summary>
    public bool CloseDialogInEngine
    {
        get => closeDialogInEngine;
        set => closeDialogInEngine &= value;
    }

    /// <summary>False when the press shall do nothing at all.</summary>
    public bool BackButtonEnabled
    {
        get => backButtonEnabled;
        set => backButtonEnabled &= value;
    }

    /// <summary>The press has done its work; otherwise it goes on to what lies beneath.</summary>
    public bool ReportDialogDismissed { get; set; } = true;
}

/// <summary>Anything on the topmost dialog that answers to Escape.</summary>
public interface IHardwareBackButtonHandler
{
    void OnHardwareBackButtonPressed(BackButtonFlags flags);
}
