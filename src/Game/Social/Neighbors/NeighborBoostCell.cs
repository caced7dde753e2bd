using static Stage.Ui;

/// <summary>The face of somebody who lends something, and what.</summary>
public static class NeighborBoostCell
{
    public static Element Layout(Friend friend, string? boost, float size) =>
        FacePictureUpdater.Layout(size, friend).Over(.1f, .84f, Icon(NeighborBoostManager.PictureOf(boost), size * .52f).Named("Lent"));
}
