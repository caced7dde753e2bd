/// <summary>The first screen: it waits until the game's content is there, and then offers to play.</summary>
public class MainMenuHudController : Component
{
    public enum LandingPageState
    {
        CheckingForTOSPP = 0,
        CheckingForContent = 1,
        Downloading = 2,
        NoFBNoDLC = 3,
        FBNoDLC = 4,
        Offline = 5,
        Animating = 6,
    }

    /// <summary>The play button.</summary>
    public void OnButton_LevelSelect() => throw new NotImplementedException();
}
