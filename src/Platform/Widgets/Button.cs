namespace Stage;

/// <summary>Answers to the pointer, Enter and clicks; shows by its colour or pictures how it stands.</summary>
public class Button : Component, IWidgetEvents
{
    /// <summary>The button whose click is being answered.</summary>
    public static Button? Current { get; private set; }

    /// <summary>A handler that is already there is not added again.</summary>
    public event Action? Clicked
    {
        add => throw new NotImplementedException();
        remove => throw new NotImplementedException();
    }

    /// <summary>Disabled it is grey and hears nothing, but is still seen.</summary>
    public bool IsUsable { get; set; } = true;

    /// <summary>What changes its look: the picture on its own object unless another one is given.</summary>
    public Widget? Face { get; set; }

    /// <summary>The pictures are named like this, with "-hovered" and "-pressed" behind it; empty: only colours change.</summary>
    public string Pictures { get; set; } = "";

    public string DisabledPicture { get; set; } = "";

    public Color Normal { get; set; } = Color.White;

    public Color Hovered { get; set; } = Color.White;

    public Color Pressed { get; set; } = new(.8f, .8f, .8f);

    public Color Disabled { get; set; } = new(.5f, .5f, .5f);

    /// <summary>Clicks it as a player would.</summary>
    public void Click() => throw new NotImplementedException();
}
