/// <summary>
/// Shows the host's picture in the widget beside it. A number is how much of the picture is seen. All pictures of the game have names of their
/// own, so a name is enough to find one; a name that nobody has painted changes nothing.
/// </summary>
public class UISpriteBinder : UIBinderBase
{
    public string bindProperty = "";
    public string bindColorTint = "";
    public string sizeProperty = "";
    public string spriteLoadProperty = "";
    public int bindIndex = -1;

    /// <summary>Each picture keeps its proportions within the widget's first size.</summary>
    public bool scaleToFit;

    private PictureWidget? _target;
    private Vector2 _originalSize;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == bindProperty || propertyName == bindColorTint || propertyName == sizeProperty || propertyName == spriteLoadProperty) OnBind();
    }

    protected override void OnBind()
    {
        if (!_target.Exists() && (_target = Get<PictureWidget>()).Exists() && _originalSize == default) _originalSize = new(_target.Width, _target.Height);
        if (!_target.Exists()) return;
        var value = GetPropertyValue(bindProperty, bindIndex);
        if (value.Is<string>(out var name) || Invoke(hostViewModel, spriteLoadProperty).Is<string>(out name)) Show(name!);
        if (value.Is<float>(out var amount)) _target.Amount = amount;
        if (GetPropertyValue(bindColorTint, bindIndex).Is<Color>(out var tint)) _target.Color = tint;
        if (GetPropertyValue(sizeProperty, bindIndex).Is<Vector2>(out var size)) (_target.Width, _target.Height) = ((int)size.X, (int)size.Y);
    }

    private void Show(string name)
    {
        if (name == _target!.PictureName || PictureAtlas.Look(name) == null) return;
        var isLaidOut = Get<Box>() is { IsEnabled: true };
        if (isLaidOut) _target.PictureName = name;
        else _target.SetSpritePixelPerfect(name);
        if (scaleToFit && !isLaidOut) UIHelper.ScaleToSize(_target, (int)_originalSize.Y, (int)_originalSize.X);
    }
}
