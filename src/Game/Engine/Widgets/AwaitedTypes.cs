// What the widgets ask of the game around them and isn't built yet: each answers as if it weren't there. Whoever builds one
// deletes it here.

public abstract class AwaitedTabController : Component, ITabbedPanelController
{
    /// <summary>
    /// Not virtual: a subclass that declares its own only hides it, and calls through
    /// ITabbedPanelController still land here unless the subclass names the interface again.
    /// </summary>
    public void ActivatePanel() { }
    public void DeActivatePanel() { }
    public void RepositionPanels() { }
}

public class ChapterPanelController : AwaitedTabController
{
    public void SetupChapterPanel(Label? title) { }
}

public class MainMenuPanelController : AwaitedTabController
{
    public void SetupTabbedMainMenuPanel(Label? title) { }
}

public class SocialPanelController : AwaitedTabController
{
    public void SetupTabbedSocialPanel(Label? title, SocialManager? manager) { }
    public void CloseTabbedHud() { }
    public void SlideTabOut() { }
    public void SetExpandState(TabbedSocialSectionInfo section, bool isExpanded) { }
    public void OnMoreButtonClicked(TabbedSocialSectionInfo section) { }
}

public class SocialManager : Component
{
    /// <summary>
    /// Constant, so callers take their signed-out branch.
    /// </summary>
    public static bool IsFacebookAuthenticated => false;
    public string? PlayerName => null;
}

public class InboxManager : Component
{
    /// <summary>
    /// Raises nothing, even when raiseChanged is true.
    /// </summary>
    public int GetUnprocessedCount(bool raiseChanged) => 0;
}

public class MOTDManager : Component
{
    /// <summary>
    /// Callers must bear null here, and then never reach ShouldShowIndicator through it.
    /// </summary>
    public static MOTDManager? Instance => null;
    public bool ShouldShowIndicator => false;
}

public class NativeShareManager : Component
{
    public static NativeShareManager? Instance => null;
    public bool CheckEligibility() => false;
    public void PushNativeShareState(string classValue) { }
}

public class PlayerProfileManager : Component
{
    /// <summary>
    /// Ignores popOnFailure too: nothing is shown and no state is popped.
    /// </summary>
    public void ShowRichProfile(Friend friend, bool popOnFailure) { }
}

public class Friend
{
    /// <summary>
    /// These fields are null until someone fills them, so readers must expect that even on an
    /// existing friend.
    /// </summary>
    public string? Name;
    public string? Level;
    public string? Picture;
    public string? StickerPicture;
    public string? PlayerID;
}

public class FriendCellInfo
{
    public int Id;
    /// <summary>
    /// Starts as an empty friend, so its fields can be read without asking for null first.
    /// </summary>
    public Friend Friend = new();
}

public static class BlobSummaryManager
{
    /// <summary>
    /// Null means that there is no active player, which callers must handle.
    /// </summary>
    public static Friend? GetActivePlayer() => null;
}

public class FacePictureUpdater : Component
{
    public enum PictureSize
    {
        Small = 0,
        Card = 2,
    }

    public void SetFacePictureUrl(string url, PictureSize size, string? friendId = null, int depth = -999) { }
}

public class StickerPictureUpdater : Component
{
    public void SetStickerPicture(string? sticker) { }
}

public class MapCameraManager : Component
{
    /// <summary>
    /// Each reason is a single bit, so several can be held in one number without mixing.
    /// </summary>
    public enum InputDisableReason
    {
        TabbedHud = 2,
        PartyPlay = 16,
    }

    public static bool IsInstantiated => false;
    /// <summary>
    /// Ask IsInstantiated first: unlike the Instance properties here, which give null, this throws.
    /// </summary>
    public static MapCameraManager GetInstance() => throw new InvalidOperationException("There is no map");
    public void DisableInput(bool isDisabled, InputDisableReason reason) { }
}

public abstract class FriendSelectorState : JXGameState
{
    /// <summary>
    /// Null unless whoever opens the state sets it; both selectors below inherit it.
    /// </summary>
    public StatParameters? Statdata;
}

public class InviteState : FriendSelectorState;

public class SendLivesState : FriendSelectorState;

public static class OrvaneConstants
{
    public static string AppId => "";
    /// <summary>
    /// Asks the plugin anew at each read.
    /// </summary>
    public static string DeviceName => JXPlugin.GetModel();
}
