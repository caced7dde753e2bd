using System.Collections;

/// <summary>Shows a picture from the net, such as a player's face, when it has arrived. Meanwhile the widget keeps what it showed.</summary>
public class UITextureUrlBinder : UIBinderBase
{
    private const int PictureSize = 256;

    public string bindProperty = "";

    private TextureWidget? _target;
    private bool _setOnEnable;
    private bool _doneLoading;

    public bool IsLoading => !_doneLoading;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == bindProperty) OnBind();
    }

    protected override void OnBind()
    {
        if (Object.IsActiveInScene) StartSetPic();
        else _setOnEnable = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!_setOnEnable) return;
        _setOnEnable = false;
        StartSetPic();
    }

    private void StartSetPic()
    {
        _target = _target.OrNull() ?? Get<TextureWidget>();
        var address = Invoke(hostViewModel, bindProperty);
        if (!address.IsNone && _target.Exists()) StartRoutine(setPic(address.ToString(), _target));
    }

    private IEnumerator setPic(string address, TextureWidget widget)
    {
        if (JXSocialPictureCache.Handle.GetHandle(address, PictureSize) is not { } handle) yield break;
        yield return handle.Load();
        if (handle.Picture == null || !widget.Exists()) yield break;
        widget.Picture = handle.Picture;
        _doneLoading = true;
    }
}
