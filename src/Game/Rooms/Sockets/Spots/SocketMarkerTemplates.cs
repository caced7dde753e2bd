/*
 * Registers the templates of the markers over an empty spot (a lock, two prices and two arrows)
 * along with the lock's tooltip. Register stores a lambda for each template; the lambda makes a
 * face and hands it to Build, which adds the content, the clips and a child that carries the face.
 * The clips address that child by the name in Face, so the root itself stays still. Once the face
 * is placed, Touchable fits a hit area around it.
 */
using static Stage.Ui;

/// <summary>What hangs over an empty spot. It is written like a part of a screen, but stands in the room.</summary>
[TemplateBook]
internal static class SocketMarkerTemplates
{
    private const string Folder = "RoomMarkers/";
    private const string Face = "Face";

    /// <summary>A lock that somebody pulls at.</summary>
    public const string Rattle = "Rattle";

    private const float InFront = 5;

    /// <summary>Its tail is a part of it, and fingers are thick.</summary>
    private const float Rim = 14;

    public static void Register()
    {
        FleetingTooltip.Register(LockTooltip.Path, LockTooltip.Write);
        Templates.Add(Folder + "Locked", static root =>
        {
            root.Add<Panel>();
            root.Add<LockOverPeople>();
            Build(root, Press("round-disabled", Mark("padlock", 17, TextStyle.Cream), 36)
                .With<Button>(static padlock => padlock.Pictures = "")); // the grey one has no other looks
        });
        Templates.Add(Folder + "CannotAfford", static root => Build(root, Price(Text("", TextStyle.Figure.Sized(22))
            .Shows(nameof(SocketObjectContent.GetWallet), "{0} / {1}", nameof(SocketObjectContent.GetCost)), 30)));
        // The idle clip ends on the values it began with, offset 0 and scale 1, so playing it
        // again shows no jump.
        Templates.Add(Folder + "CanAfford", static root =>
            Build(root, Price(Text("", TextStyle.Figure).Shows(nameof(SocketObjectContent.GetCost)), 36), new Clip("Inviting", 2.4f, true)
                .Move(Face, (0, 0, 0), (.3f, 0, .14f), (.6f, 0, 0), (.8f, 0, .05f), (1, 0, 0), (2.4f, 0, 0))
                .Scale(Face, (0, 1, 1), (.14f, .97f, 1.05f), (.6f, 1.04f, .95f), (.8f, 1, 1), (2.4f, 1, 1))));
        foreach (var name in (string[])["EndOfContent", "OutOfContent"])
            Templates.Add(Folder + name, static root => Build(root, Press("round-white", Mark("arrow-right", 28, TextStyle.Ink), 54)));
    }

    private static Element Price(Element amount, float star) => Frame("speech", 16, 8, Row(4, amount, Icon("star", star)))
        .Over(.5f, 1, Icon("speech-tail", 20), 0, 9)
        .Shape(static box => box.Pivot = Pivot.Bottom).Add<InSight>();

    /// <summary>Whoever stands before the spot doesn't keep the player from it.</summary>
    private static void Touchable(Box face)
    {
        // The area reaches Rim past the face on all four sides, and its centre moves from the
        // pivot to the middle of the face. With a pivot share of (.5, 0), a face of 100 by 60 gets
        // an area of 128 by 88 centred at (0, 30).
        var area = face.Object.Parent!.GetOrAdd<HitArea>(); // one beside a widget would lie where that lies
        (area.Size, area.Center) = (new(face.Size + new Vector2(2 * Rim), 0), new((new Vector2(.5f) - face.Pivot.Share()) * face.Size, -InFront));
    }

    private static void Build(SceneObject root, Element face, Clip? idle = null)
    {
        root.Add<SocketObjectContent>();
        root.Add<ClipPlayer>(player =>
        {
            player.Clips.Add(new Clip("In", .3f).Scale(Face, (0, .4f), (.2f, 1.1f), (.3f, 1)).Fade(Face, (0, 0), (.12f, 1)));
            // This name and marzelSpotDisappear must stay equal to Emerge and Disappear in
            // SocketObject, which asks for the clips by these strings.
            player.Clips.Add(new Clip("marzelSpotEmerge", .5f).Scale(Face, (0, 0), (.3f, 1.16f), (.42f, .96f), (.5f, 1)).Fade(Face, (0, 0), (.15f, 1)));
            player.Clips.Add(new Clip("Out", .16f).Scale(Face, (0, 1), (.16f, .6f)).Fade(Face, (0, 1), (.16f, 0)));
            player.Clips.Add(new Clip("marzelSpotDisappear", .3f).Scale(Face, (0, 1), (.12f, 1.2f), (.3f, .2f)).Fade(Face, (0, 1), (.14f, 1), (.3f, 0)));
            // The swings shrink from 9 to 3 and end on 0, so the face is left upright.
            player.Clips.Add(new Clip(Rattle, .4f).Turn(Face, (0, 0), (.06f, 9), (.15f, -9), (.24f, 6), (.32f, -3), (.4f, 0)));
            if (idle != null) player.Clips.Add(idle);
        });
        root.AddChild(Face, thing =>
        {
            (thing.LocalScale, thing.Layer) = (new(1 / SpriteRenderer.CellUnits), RoomCameraManager.InteractLayer);
            thing.Add<Panel>();
            face.Shape(static box => box.Placed = Touchable).Build(thing);
        });
    }
}
