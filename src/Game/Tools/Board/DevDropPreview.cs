/// <summary>The colours that new pieces will take, in a column beside the board, the next one at its foot.</summary>
public sealed class DevDropPreview : RackBehaviour
{
    private const float _dotScale = .35f;
    private const float DiskScale = .9f;
    private const int _count = RackColorList.ColorListMax;

    private readonly List<SpriteRenderer> _dots = [];

    protected override void OnFirstRun()
    {
        (Object.LocalPosition, Object.LocalScale) = (new Vector3(GameSession.Rack!.Width - .2f, 0, -10), new Vector3(_dotScale, _dotScale, 1));
        for (var i = 0; i < _count; i++) _dots.Add(Object.AddMark("Disk", "SoftLight", 0, i, 0, DiskScale));
        StartUpdateRoutine(UpdatePreviewColors, 1);
    }

    private void UpdatePreviewColors()
    {
        if (GameSession.Rack.OrNull()?.Progress?.ColorList is not { } colors || GameSession.RackView.OrNull()?.FruitMan.OrNull() is not { } factory) return;
        for (var i = 0; i < _dots.Count; i++)
        {
            var sprite = factory.GetFruitTemplate(colors.ColorList[i], RackPiece.SpecialType.NA)?.Sample.GetBelow<SpriteRenderer>(true);
            if (sprite.Exists()) (_dots[i].Picture, _dots[i].PerUnit) = (sprite.Picture, sprite.PerUnit);
        }
    }
}
