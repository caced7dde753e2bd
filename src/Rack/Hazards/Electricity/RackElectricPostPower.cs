namespace CoreRack;

/// <summary>A post in the colours of its line, dark or alight.</summary>
public sealed class RackElectricPostPower : RackBehaviour
{
    public SpriteRenderer? Body;

    /// <summary>For each line its post without and with power.</summary>
    public List<(Picture Off, Picture On)> Lines = [];

    private bool _powerOn;
    private int _line;

    public bool PowerOn
    {
        get => _powerOn;
        set
        {
            _powerOn = value;
            Show();
        }
    }

    public void SetLine(int line)
    {
        _line = line;
        Show();
    }

    private void Show()
    {
        if (Body.Exists() && _line < Lines.Count) Body.Picture = _powerOn ? Lines[_line].On : Lines[_line].Off;
    }
}
