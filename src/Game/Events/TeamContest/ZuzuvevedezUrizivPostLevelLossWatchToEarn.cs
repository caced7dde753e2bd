/// <summary>After a lost level: so the attempt was good for something.</summary>
public sealed class ZuzuvevedezUrizivPostLevelLossWatchToEarn()
    : ContestWatchToEarn("choco_champs_post_level_loss_w2e_", "click_post_level_loss", "post_level_loss");
