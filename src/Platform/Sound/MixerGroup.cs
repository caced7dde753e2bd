namespace Stage;

/// <summary>A knob for all voices that lead to it.</summary>
public sealed class MixerGroup(string name)
{
    public string Name => name;

    public float Volume { get; set; } = 1;
}
