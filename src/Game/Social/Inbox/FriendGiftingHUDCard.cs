using System.Collections;
using static Stage.Ui;

/// <summary>The faces of several people on one card: each is seen for a moment, then it turns to the next.</summary>
public sealed class FriendGiftingHUDCard : Component
{
    private const float SecondsOfFace = 2;
    private const float SecondsOfTurning = .25f;
    private const float Edge = .01f; // as narrow as a card that is seen from its side

    private List<string> _faces = [];
    private PictureWidget _picture = null!;

    public static Element Layout(float size) => Icon("", size).Named("Faces").Shape(box => box.FixedWidth = size)
        .Add<FriendGiftingHUDCard>(static card => card._picture = card.Get<PictureWidget>()!);

    /// <summary>Who is there twice is seen once.</summary>
    public void Setup(IEnumerable<Friend> friends)
    {
        _faces = [.. friends.Select(static friend => JXSocialPictureCache.Find(friend.Picture)).Distinct()];
        if (!_faces.Contains(_picture.PictureName)) _picture.PictureName = _faces.FirstOrDefault("");
    }

    protected override void OnEnabled()
    {
        Object.LocalScale = Vector3.One;
        StartRoutine(TakeTurns());
    }

    private IEnumerator TakeTurns()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsOfFace);
            if (_faces.Count < 2) continue;
            yield return Object.ScaleTo(new Vector3(Edge, 1, 1), SecondsOfTurning);
            _picture.PictureName = _faces[(_faces.IndexOf(_picture.PictureName) + 1) % _faces.Count];
            yield return Object.ScaleTo(Vector3.One, SecondsOfTurning);
        }
    }
}
