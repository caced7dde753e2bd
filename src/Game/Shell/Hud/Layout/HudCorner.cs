/// <summary>Parts of a HUD that stand in a corner of the screen.</summary>
public static class HudCorner
{
    extension(ScreenCorner)
    {
        /// <summary>A part of a HUD that leaves the screen when others need the room.</summary>
        public static SceneObject Build(
            SceneObject root, string name, Vector2 corner, Element content, Vector2 away, Vector2 offset, params ReadOnlySpan<HUDTweenType> alsoFor)
        {
            var place = root.AddChild(name);
            place.Add<ScreenCorner>(side => (side.Corner, side.Offset) = (corner, offset));
            var (home, gone) = (place.AddChild("Home"), place.AddChild("Away", thing => thing.LocalPosition = new(away, 0)));
            var slide = place.AddChild("Slide");
            foreach (var type in (HUDTweenType[])[HUDTweenType.disperse, HUDTweenType.UILevelNodes, .. alsoFor])
                slide.Add<HUDTween>(tween =>
                    (tween.type, tween.defaultPosition, tween.deployPosition, tween.isPositionLocal, tween.deployEase) = (type, home, gone, true, Ease.InBack));
            content.Build(slide).Add<InSight>();
            return place;
        }
    }
}
