using System.Collections;

namespace CoreRack;

/// <summary>The bones below the board. They come when the board has flown in, and those below hidden cells when these have been revealed.</summary>
[ShownOnBoard(typeof(RackFeatureBones))]
public sealed class BonesBelow : RackPicture
{
    private const float AboveGround = -0.01f;
    private const float AfterIntro = 0.25f;

    private readonly Dictionary<RackDefBone, SceneObject> _bones = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<SceneObject> _hidden = [];
    private bool _isBoardThere;

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        foreach (var (bone, picture) in _bones)
            picture.IsActive = _isBoardThere
                && bone._position.X >= leftColumn
                && bone._position.X <= rightColumn
                && bone._position.Y >= bottomRow
                && bone._position.Y + bone._height - 1 <= topRow;
    }

    protected override void OnCreated()
    {
        _isBoardThere = !rack.HasIntro;
        rack.Signs.BoneLaid += Lay;
        rack.Signs.BoneTaken += Take;
        Notifications.RevealCells += Reveal;
        Notifications.RackTransitionInCompleted += OnRackTransitionInCompleted;
    }

    protected override void OnDestroyed()
    {
        Notifications.RevealCells -= Reveal;
        Notifications.RackTransitionInCompleted -= OnRackTransitionInCompleted;
        base.OnDestroyed();
    }

    private void Lay(RackDefBone bone)
    {
        if (JXAssetManager.LoadPrefab("RackArt/RackItem_Bone_" + (bone._width == bone._height ? "A" : "B"))?.Copy(Object) is not { } picture) return;
        picture.LocalPosition = new Vector3(bone.Middle, AboveGround);
        picture.Get<BonePictures>()?.Fit(bone._width, bone._height);
        _bones[bone] = picture;
        if (bone.GetBoneParts().Any(cell => !rack.IsCoordPlayable(cell))) _hidden.Add(picture);
        picture.IsActive = _isBoardThere && !_hidden.Contains(picture);
    }

    /// <summary>What flies away is what lay there.</summary>
    private void Take(RackDefBone bone, RackPiece piece)
    {
        piece.fruit!.Object.LocalPosition = new Vector3(bone.Middle, 0);
        if (!_bones.Remove(bone, out var picture)) return;
        if (picture.Get<SpriteRenderer>() is { } shown && piece._rackItemObject.OrNull()?.GetBelow<SpriteRenderer>() is { } worn)
        {
            (worn.Picture, worn.PerUnit) = (shown.Picture, shown.PerUnit);
            piece.fruit!.Object.LocalRotation = picture.LocalRotation;
        }

        picture.Destroy();
    }

    private void Reveal()
    {
        _hidden.Clear();
        Refresh();
    }

    private void OnRackTransitionInCompleted()
    {
        if (_isBoardThere) return;
        _isBoardThere = true;
        StartRoutine(ShowSoon());
    }

    private IEnumerator ShowSoon()
    {
        yield return new WaitForSeconds(AfterIntro);
        Refresh();
    }

    private void Refresh()
    {
        foreach (var picture in _bones.Values) picture.IsActive = _isBoardThere && !_hidden.Contains(picture);
    }
}
