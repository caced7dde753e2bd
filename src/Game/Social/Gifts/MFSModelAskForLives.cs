/// <summary>Asks friends for a life.</summary>
public sealed class MFSModelAskForLives : MFSModel
{
    public override string mfsType => "inbox_AskForLives";
    public override string Kingdom => "ask_for_lives_MFS";
    protected override InboxItemType ItemType => InboxItemType.AskForLives;

    public override int GetFeatureCooldown() => GameLivesManager.LIVES_COOLDOWN;
}
