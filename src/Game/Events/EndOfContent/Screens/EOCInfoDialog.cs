using static Stage.Ui;

/// <summary>What the recipes are about.</summary>
public sealed class EOCInfoDialog(bool tellsAll) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static EOCInfoDialog Example => new(false);

    public Element Layout() => EventAbout.Layout("gold", "EOC_", Kitchen.Tasting(320, 380), ["map-pin", "clock", "praline-heart"],
        Button("green", Say(tellsAll ? "OK" : "EOC_Start"), 260, 70).Named("Start").OnEnter().Answers(true), tellsAll).CanClose();
}
