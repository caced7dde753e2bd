namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Tries out the advertisement of one slot.</summary>
public interface IQADEAdPanel
{
    string SlotName { get; set; }

    void Create();
    void Precache();
    void Show();
    void Hide();
    void Dispose();
}
