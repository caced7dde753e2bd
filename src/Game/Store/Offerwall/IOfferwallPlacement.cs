/// <summary>A door to the wall, with the offers behind it.</summary>
public interface IOfferwallPlacement
{
    string Name { get; }

    bool IsContentAvailable { get; }

    bool IsContentReady { get; }

    void RequestContent();

    void ShowContent();
}
