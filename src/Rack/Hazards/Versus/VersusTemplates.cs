namespace CoreRack;

/// <summary>What is seen of an opponent: the paw with which he moves.</summary>
[TemplateBook]
internal static class VersusTemplates
{
    private const int AboveBoard = 900;
    private const float PawSize = 96;

    /// <summary>The tip of its finger lies on the cell, wherever the hand is held.</summary>
    private static readonly Vector3 FromFingertip = new(-75 + 20, -80 - 40, 0);

    public static void Register() => Templates.Add("UITemplateFolder/VersusModeFinger", static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = AboveBoard);
        root.AddChild("Sprite").AddChild("Paw", static paw => paw.LocalPosition = FromFingertip)
            .Add<PictureWidget>(static paw => (paw.PictureName, paw.Width, paw.Height) = ("paw", PawSize, PawSize));
    });
}
