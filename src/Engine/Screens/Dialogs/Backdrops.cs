/// <summary>What lies between the dialogs and the game: evening light, a little shade, or nothing but a hand that holds back the finger.</summary>
[TemplateBook]
internal static class Backdrops
{
    public static void Register()
    {
        Templates.Add("UITemplateFolder/HUDScrim", static scrim => Cover(scrim, static cover => cover.Add<Veil>()));
        Templates.Add("UITemplateFolder/HUDVignette", static vignette => Cover(vignette, static cover =>
            cover.Add<FlatWidget>(static widget => widget.Color = Color.Hex("4A4478").WithAlpha(.35f))));
        Templates.Add("UITemplateFolder/InputBlocker", static blocker =>
            Cover(blocker, static cover => cover.Add<FlatWidget>(static widget => widget.Alpha = 0)));
        Templates.Add("SpriteAtlas/UIAtlas_Main", static atlas => atlas.Add<IconAtlas>());
    }

    private static void Cover(SceneObject thing, Action<SceneObject> look)
    {
        thing.Add<Panel>(static panel => panel.Alpha = 0); // it comes gradually
        thing.AddChild("Cover", cover =>
        {
            look(cover);
            cover.Add<HitArea>();
        });
    }
}
