using static Stage.Ui;

/// <summary>All rooms, as the player has furnished them, and what his stars are for from now on.</summary>
[Dialog]
public sealed class HouseFinishedDialog : ModalDialog, IHasLayout
{
    private const float RoomHeight = 135;

    public Element Layout() => Notice("gold", Say("House_Finished_Title"),
        Grid(2, 10, [.. RoomPlan.All.Select(static room => HousePictures.Room(room, RoomHeight))]),
        Text(Say("House_Finished_Body"), TextStyle.Lead),
        Row(12, Icon("star", 44), Text(Say("OB_Story")).Sized(400)),
        Button("green", Say("OK"), 180, 64).OnEnter().Answers("OK"));
}
