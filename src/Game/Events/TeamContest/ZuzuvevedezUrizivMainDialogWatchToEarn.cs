/// <summary>On the course.</summary>
public sealed class ZuzuvevedezUrizivMainDialogWatchToEarn() : ContestWatchToEarn("choco_champs_main_dialog_w2e_", "click_ad_manager", "watch_ad_manager");
