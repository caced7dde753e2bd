/// <summary>What lies between the dialogs and the game: evening light, a darker rim, or nothing but a hand that holds back the finger.</summary>
[TemplateBook]
internal static class Backdrops
{
    public static void Register()
    {
        Templates.Add("UITemplateFolder/HUDScrim", static scrim => Cover(scrim, .62f));
        Templates.Add("UITemplateFolder/HUDVignette", static vignette => Cover(vignette, .35f));
        Templates.Add("UITemplateFolder/InputBlocker", static blocker => Cover(blocker, 0));
    }

    private static void Cover(SceneObject thing, float alpha)
    {
        thing.Add<Panel>(static panel => panel.Alpha = 0); // it comes gradually
        thing.AddChild("Cover", cover =>
        {
            cover.Add<FlatWidget>(widget => widget.Color = Color.Hex("4A4478").WithAlpha(alpha));
            cover.Add<HitArea>();
        });
    }
}
