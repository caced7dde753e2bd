namespace CoreRack;

/// <summary>A post in the colours of its line, dark or alight.</summary>
public sealed class RackElectricPostPower : RackPicture, IShowsPiece
{
    public SpriteRenderer? Body;

    /// <summary>For each line its post without and with power.</summary>
    public List<(Picture Off, Picture On)> Lines = [];

    public void Show(RackPiece piece)
    {
        if (Body.Exists() && piece is RackPieceElectricPost post && post.GetColorIndex < Lines.Count)
            Body.Picture = post.PowerOn ? Lines[post.GetColorIndex].On : Lines[post.GetColorIndex].Off;
    }
}
