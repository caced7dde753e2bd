using static Stage.Ui;

/// <summary>While the boats race, nobody cooks at the inn.</summary>
public sealed class ZuzuvevedezUrizivPreviousEOCFeatureEndDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("teal", Say("EOC_Pause_Title"), ContestBoat.Course(420, 210, static course =>
    {
        ContestBoat.Put(course, TeamEnum.Blue, 430, 430, 130);
        ContestBoat.Put(course, TeamEnum.Red, 760, 570, 170);
    }), Text(Say("EOC_Pause_Body")).Shape(static box => box.MostWidth = 440), Row(16,
        Button("white", Say("EOC_Pause_Album"), 190, 66).Named("Album").Closes().OnClick(OpenAlbum),
        Button("green", Say("CC_Start"), 210, 70)
            .Named("Boats")
            .OnEnter()
            .Closes()
            .OnClick(static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.QueueMainDialog())))
        .CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("dialog", "choc_champ_info", "view", 1);
    }

    private static void OpenAlbum()
    {
        StatManager.TrackCount("dialog", "choc_champ_info", "click", 1);
        CollectionsManager.Open(CollectionsManager.Boxes);
    }
}
