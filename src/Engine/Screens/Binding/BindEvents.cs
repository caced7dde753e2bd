/// <summary>When a binder looks at its view model by itself.</summary>
[Flags]
public enum BindEvents
{
    None = 0,
    Start = 1,
    Visible = 2,
    Update = 4,
    Click = 8,
    BackButtonClick = 16,
    Hold = 32,
    FrequencyUpdateOneSecondWhenVisible = 64,
}
