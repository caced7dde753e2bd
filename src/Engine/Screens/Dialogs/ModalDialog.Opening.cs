/// <summary>
/// Opening. Now, on top of whatever is open, or queued until nothing is. None of these fails: a dialog that can't open, or whose set-up
/// fails, is null, and the log says why.
/// </summary>
public partial class ModalDialog
{
    /// <summary>The publisher has something to say first: no other dialog opens until then.</summary>
    public static bool AreHeldBack { get; set; }

    public static T? DoModal<T>(params object?[] setupArgs) where T : Component
    {
        if (AreHeldBack || !JXUIManager.HasLoaded) return null;
        var opened = JXUIManager.Instance!.OpenCustomDialog<T>();
        return opened.Exists() && OpenModal(setupArgs, opened.Object).Exists() ? opened : null;
    }

    public static SceneObject? DoModal(Template? prefab, params object?[] setupArgs) =>
        JXUIManager.HasLoaded ? OpenModal(setupArgs, JXUIManager.Instance!.OpenDialog(prefab)) : null;

    public static T? DoModalByPrefabName<T>(string? prefabName, params object?[] setupArgs) where T : Component =>
        JXUIManager.HasLoaded ? OpenModal(setupArgs, JXUIManager.Instance!.OpenDialogByName(prefabName))?.Get<T>() : null;

    /// <summary>Unless one of that type is open already.</summary>
    public static T? DoModalOnce<T>(params object?[] setupArgs) where T : Component =>
        JXUIManager.HasLoaded && !JXUIManager.Instance!.IsDialogOpen<T>() ? DoModal<T>(setupArgs) : null;

    public static void QueueModal<T>(params object?[] setupArgs) where T : Component => QueueModalWithType(typeof(T), setupArgs);

    public static void QueueModalWithType(Type type, params object?[] setupArgs)
    {
        if (JXUIManager.HasLoaded && JXUIManager.Instance!.GetCustomDialogPrefab(type) is { } template) QueueModal(template, setupArgs);
    }

    public static void QueueModal(Template? pld, params object?[] setupArgs)
    {
        if (pld == null) JXDebugLog.SplunkLog("Missing modal prefab in Queue", JXDebugLog.ErrorType.NullReference, "", JXDebugLog.LogLevel.ERROR);
        else if (JXUIManager.HasLoaded) JXUIManager.Instance!.QueueDialog(pld, opened => OpenModal(setupArgs, opened));
    }

    public static void QueueModalByPath(string dialogPath, params object?[] setupArgs)
    {
        var template = JXUIManager.HasLoaded ? JXUIManager.Instance!.GetCustomDialogPrefabByPath(dialogPath) : null;
        if (template == null) JXDebugLog.SplunkLog("Missing modal prefab", JXDebugLog.ErrorType.NullReference, dialogPath, JXDebugLog.LogLevel.ERROR);
        else QueueModal(template, setupArgs);
    }

    /// <summary>Before all that wait.</summary>
    public static void QueueModalImmediate<T>(Action? callBack, params object?[] setupArgs) where T : Component =>
        QueueModalImmediate(typeof(T), callBack, setupArgs);

    public static void QueueModalImmediate(Type type, Action? callBack, params object?[] setupArgs)
    {
        if (JXUIManager.HasLoaded && JXUIManager.Instance!.GetCustomDialogPrefab(type) is { } template) QueueModalImmediate(template, callBack, setupArgs);
    }

    public static void QueueModalImmediate(Template? pld, Action? callBack, params object?[] setupArgs)
    {
        if (pld == null) JXDebugLog.SplunkLog("Missing modal prefab in Queue", JXDebugLog.ErrorType.NullReference, "", JXDebugLog.LogLevel.ERROR);
        else if (JXUIManager.HasLoaded)
            JXUIManager.Instance!.QueueDialogImmediate(pld, opened =>
            {
                OpenModal(setupArgs, opened);
                callBack?.Invoke();
            });
    }

    /// <summary>A view model that the dialog's set-up didn't fill gets the same arguments.</summary>
    internal static SceneObject? OpenModal(object?[] setupArgs, SceneObject? openedDialog)
    {
        if (!openedDialog.Exists() || openedDialog.Get<ModalDialog>() is not { } modal) return openedDialog.OrNull();
        return JXUIManager.Instance.OrNull()?.SetUp(openedDialog, Fill) == true ? openedDialog : null;

        void Fill()
        {
            modal.Setup(setupArgs);
            if (openedDialog.Get<ViewModelBase>() is { IsInitialized: false } model) model.Initialize(null, setupArgs);
        }
    }
}
