using System.Numerics;

namespace Stage;

/// <summary>Answers to the pointer and to Enter; shows by its picture or its colour how it stands, and gives way a little.</summary>
public class Button : Component, IWidgetEvents
{
    private const float MarkRim = 5;

    private readonly List<Action> _clicked = [];
    private bool _isUsable = true;
    private bool _isHovered;
    private bool _isPressed;
    private float _size = 1;
    private Color? _ink;
    private string _pictures = "";
    private Color _normal = Color.White;

    /// <summary>The button whose click is being answered.</summary>
    public static Button? Current { get; private set; }

    /// <summary>Any button that can be used was pressed, for whoever lets them all sound.</summary>
    public static event Action<Button>? AnyPressed;

    /// <summary>A handler that is already there is not added again.</summary>
    public event Action Clicked
    {
        add
        {
            if (!_clicked.Contains(value)) _clicked.Add(value);
        }
        remove => _clicked.Remove(value);
    }

    /// <summary>Not usable it is grey and hears nothing, but is still seen.</summary>
    public bool IsUsable
    {
        get => _isUsable;
        set
        {
            _isUsable = value;
            UpdateLook();
            UpdateLetters();
        }
    }

    /// <summary>Enter clicks it while nothing else is selected.</summary>
    public bool IsDefault { get; set; }

    public ButtonState State => !_isUsable ? ButtonState.Disabled
        : _isPressed ? ButtonState.Pressed
        : _isHovered || (UiKeys.AreUsed && UiKeys.Selected == Object) ? ButtonState.Hovered
        : ButtonState.Normal;

    /// <summary>What changes its look: the widget on its own object unless another one is given.</summary>
    public Widget? Face { get; set; }

    /// <summary>What becomes a little larger below the mouse and smaller when pressed; not the button's own object, which others may move.</summary>
    public SceneObject? Body { get; set; }

    /// <summary>Lies behind the face and looks out around it while the keyboard has chosen the button.</summary>
    public PictureWidget? Mark { get; set; }

    /// <summary>The pictures are named like this, with "-hovered" and "-pressed" behind it; empty: only colours change.</summary>
    public string Pictures
    {
        get => _pictures;
        set
        {
            _pictures = value;
            UpdateLook();
        }
    }

    public string DisabledPicture { get; set; } = "";

    public Color Normal
    {
        get => _normal;
        set
        {
            _normal = value;
            UpdateLook();
        }
    }

    public Color Hovered { get; set; } = Color.White;

    public Color Pressed { get; set; } = new(.8f, .8f, .8f);

    public Color Disabled { get; set; } = new(.5f, .5f, .5f);

    bool IWidgetEvents.TakesKeys => _isUsable;

    /// <summary>Presses it, lets it go and clicks it, as a player would.</summary>
    public void Click()
    {
        if (!_isUsable || !IsRunning || !this.Exists()) return;
        UiPointer.Send(Object, true, static (e, isDown) => e.OnPress(isDown));
        UiPointer.Send(Object, false, static (e, isDown) => e.OnPress(isDown));
        UiPointer.AnyClick?.Invoke(Object);
        UiPointer.Send(Object, 0, static (e, _) => e.OnClick());
    }

    public virtual void OnHover(bool isOver)
    {
        _isHovered = isOver;
        UpdateLook();
    }

    public virtual void OnPress(bool isDown)
    {
        _isPressed = isDown && _isUsable;
        if (_isPressed) AnyPressed.Tell(this);
        UpdateLook();
    }

    public virtual void OnClick()
    {
        if (_isUsable) RaiseClicked();
    }

    protected void RaiseClicked()
    {
        Current = this;
        try
        {
            for (var i = 0; i < _clicked.Count; i++) _clicked[i]();
        }
        finally
        {
            Current = null;
        }
    }

    public virtual void OnSelect(bool isSelected)
    {
        UpdateLook();
        UpdateMark(isSelected && UiKeys.AreUsed);
    }

    public virtual bool OnKey(Key key)
    {
        if (key is not (Key.Enter or Key.Space) || !_isUsable) return false;
        Click();
        return true;
    }

    protected override void OnEnabled()
    {
        UpdateLook();
        UpdateLetters();
    }

    protected override void OnDisabled()
    {
        _isHovered = _isPressed = false;
        _size = 1;
        if (Body.Exists()) Body.LocalScale = Vector3.One;
    }

    protected internal override void OnFrame()
    {
        var size = State switch { ButtonState.Hovered => 1.03f, ButtonState.Pressed => .96f, _ => 1 };
        if (_size == size || !Body.Exists()) return;
        _size = MathF.Abs(size - _size) < .001f ? size : _size + (size - _size) * .35f;
        Body.LocalScale = new(_size, _size, 1);
    }

    protected virtual void UpdateLook()
    {
        var face = Face.OrNull() ?? Object.Get<Widget>();
        if (!IsRunning || !face.Exists()) return;
        var state = State;
        if (Pictures != "" && face is PictureWidget picture)
        {
            picture.PictureName = state switch
            {
                ButtonState.Hovered => Pictures + "-hovered",
                ButtonState.Pressed => Pictures + "-pressed",
                ButtonState.Disabled when DisabledPicture != "" => DisabledPicture,
                _ => Pictures,
            };
            picture.Tint = state == ButtonState.Normal ? Normal : Color.White; // for the others it is painted
            return;
        }

        face.Tint = state switch
        {
            ButtonState.Hovered => Hovered,
            ButtonState.Pressed => Pressed,
            ButtonState.Disabled => Disabled,
            _ => Normal,
        };
    }

    private void UpdateMark(bool isChosen)
    {
        if (!Mark.Exists() || Face.OrNull() is not PictureWidget face) return;
        Mark.Alpha = isChosen ? 1 : 0; // what is switched on late is drawn above what was there before
        (Mark.Picture, Mark.Width, Mark.Height) =
            (Pictures != "" ? PictureAtlas.Find(Pictures) : face.Picture, face.Width + 2 * MarkRim, face.Height + 2 * MarkRim);
    }

    /// <summary>The ink around its words fits the plate below them, also when that is grey.</summary>
    private void UpdateLetters()
    {
        if (!Body.Exists() || (_isUsable && _ink == null)) return;
        foreach (var part in (ReadOnlySpan<string>)["Text", "Price"])
        {
            if (Body.Find(part)?.Get<Label>() is not { Edge: { } edge } label) continue;
            _ink ??= edge;
            label.Edge = _isUsable ? _ink : TextStyle.GreyInk;
        }
    }
}
