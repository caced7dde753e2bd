using static Stage.Ui;

/// <summary>The face of a player.</summary>
public class FacePictureUpdater : Component
{
    public PictureWidget? faceSprite;

    /// <summary>With his sticker at its lower right.</summary>
    public static Element Layout(float size) => Icon("", size).Named("Face").Shape(box => box.FixedWidth = size)
        .Over(.82f, .8f,
            Icon("", size * .46f)
                .Named("Sticker")
                .Shape(box => box.FixedWidth = size * .46f)
                .Add<StickerPictureUpdater>(static sticker => sticker.Picture = sticker.Get<PictureWidget>()))
        .Add<FacePictureUpdater>(static face => face.faceSprite = face.Get<PictureWidget>());

    /// <inheritdoc cref="Layout(float)"/>
    public static Element Layout(float size, Friend friend) => Layout(size).With<FacePictureUpdater>(face => face.Show(friend));

    public void Show(Friend friend)
    {
        SetFacePictureUrl(friend.Picture);
        Object.GetBelow<StickerPictureUpdater>(true)?.SetStickerPicture(friend.StickerPicture);
    }

    /// <summary>Somebody in a ranking. What he wears is known of the player himself and of his friends.</summary>
    public void Show(BaseLeaderboardMember member)
    {
        SetFacePictureUrl(member.GetPlayerImageUrl());
        Object.GetBelow<StickerPictureUpdater>(true)?.SetStickerPicture(
            member.IsOwn ? StickerFeatureManager.GetActiveSticker() : SocialManager.GetFriendByPID(member.PlayerId)?.StickerPicture);
    }

    public void SetFacePictureUrl(string? address)
    {
        if (faceSprite.Exists()) faceSprite.PictureName = JXSocialPictureCache.Find(address);
    }
}
