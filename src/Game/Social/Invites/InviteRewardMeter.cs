using static Stage.Ui;

/// <summary>Five chairs: on some of them sits somebody whom the player has invited.</summary>
public static class InviteRewardMeter
{
    private const float Size = 46;

    public static Element Layout(IEnumerable<string> friends)
    {
        Element[] guests =
            [.. friends.Select(static friend => FacePictureUpdater.Layout(Size, SocialManager.GetFriendByUserId(friend) ?? new Friend { UserId = friend }))];
        return Row(6,
            [.. guests,
                .. Enumerable.Range(guests.Length, InviteRewardManager.MAX_METER_SLOTS - guests.Length)
                    .Select(static _ => Frame("well", 0, 0, Space(0)).Shape(static box => (box.FixedWidth, box.FixedHeight) = (Size, Size)))]);
    }
}
