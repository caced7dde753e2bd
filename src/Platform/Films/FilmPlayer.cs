using System.Collections;
using System.Numerics;

namespace Stage;

/// <summary>
/// Plays a film below its object, on a screen. What is seen stands there as widgets, so no frame is ever stored or enlarged; what is heard comes from
/// a voice of its own.
/// </summary>
public sealed class FilmPlayer : Component
{
    /// <summary>Below it lie the templates that films show.</summary>
    public const string Folder = "Films/";

    private readonly List<Part> _parts = [];
    private Film? _film;
    private SceneObject? _scene;
    private Voice? _voice;

    /// <summary>Everything has been brought: it can begin at once.</summary>
    public event Action? Prepared;

    public event Action? Ended;

    public bool IsPrepared { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the film.</summary>
    public float Time { get; private set; }

    public float Length => _film?.Seconds ?? 0;

    public Voice Voice => _voice ??= Get<Voice>() ?? Object.Add<Voice>();

    /// <summary>From its beginning. <see cref="Prepared"/> follows, unless it can't be read: then the answer is false.</summary>
    public bool Prepare(string text)
    {
        Clear();
        var film = Film.Read(text);
        foreach (var (line, problem) in film.Problems) StageLog.Warning($"A film isn't played, since its line {line} can't be read: {problem}");
        if (film.Problems.Count > 0) return false;
        (_film, Time) = (film, 0);
        Voice.Clip = film.Sound == "" ? null : Sounds.Find(film.Sound);
        _scene = Templates.Build("Film", scene =>
        {
            scene.Add<Panel>(static frame => (frame.Clips, frame.BaseClip) = (true, Rect.Around(default, Film.Size)));
            foreach (var thing in film.Things) Add(thing, scene, Color.White);
        }, Object);
        foreach (var part in _parts) part.Settle();
        Show();
        StartRoutine(Bring());
        return true;
    }

    public void Play()
    {
        if (!IsPrepared || IsPlaying || Time >= Length) return;
        IsPlaying = true;
        foreach (var part in _parts) part.Freeze(false);
        Voice.Play();
        Voice.Time = Time;
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        foreach (var part in _parts) part.Freeze(true);
        Voice.Stop();
    }

    /// <summary>For good. What was seen last stays until there is another film, or until the object goes.</summary>
    public void Stop()
    {
        Pause();
        IsPrepared = false;
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying) return;
        Time = MathF.Min(Time + StageClock.Delta, Length);
        Show();
        if (Time < Length) return;
        IsPlaying = false;
        Ended?.Invoke();
    }

    protected override void OnDisabled() => Pause();

    private void Clear()
    {
        Stop();
        StopRoutines();
        _scene.OrNull()?.Destroy();
        _parts.Clear();
        _film = null;
    }

    private IEnumerator Bring()
    {
        yield return Drawing.Prepare([]);
        IsPrepared = true;
        Prepared?.Invoke();
    }

    private void Show()
    {
        foreach (var part in _parts) part.Show(Time);
    }

    /// <summary>Each thing has a panel of its own, so that the later one always lies in front, whatever it consists of and whenever it is first seen.</summary>
    private void Add(FilmThing thing, SceneObject parent, Color color) => parent.AddChild(thing.Name, place =>
    {
        color *= thing.Color;
        var part = new Part(thing, place, place.Add<Panel>(panel =>
        {
            panel.Depth = _parts.Count;
            if (thing is { Kind: FilmKind.Group, Box: { } window }) (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, window));
        }));
        _parts.Add(part);
        if (thing.Kind == FilmKind.Picture)
            part.Picture = place.AddChild("Picture")
                .Add<PictureWidget>(picture => (picture.PictureName, picture.Color, picture.Glow) = (thing.Name, color, thing.Glow));
        if (thing.Kind == FilmKind.Template) Templates.Copy(Folder + thing.Name, place);
        if (thing.Kind == FilmKind.Figure)
        {
            part.Puppet = place.AddChild("Figure")
                .Add<FigureWidget>(figure => (figure.Figure, figure.Pivot, figure.Height) = (thing.Name, Pivot.Bottom, thing.Tall)).Puppet;
            if (part.Puppet != null) part.Puppet.Tint = color;
        }

        foreach (var inside in thing.Things) Add(inside, place, color);
    });

    private sealed class Part(FilmThing thing, SceneObject place, Panel panel)
    {
        private int _done;
        private ParticleSystem[] _air = [];

        public PictureWidget? Picture;
        public Puppet? Puppet;

        /// <summary>A picture stands on its pivot.</summary>
        public void Settle()
        {
            if (Picture.Exists() && Picture.Picture is { } picture)
            {
                Picture.MakePixelPerfect();
                if (thing.Box is { } box) (Picture.Width, Picture.Height) = (box.X, box.Y);
                else
                    Picture.Object.LocalPosition = new(
                        picture.Bleed.Left + picture.BodyWidth / 2 - picture.PivotX, picture.PivotY - picture.Bleed.Top - picture.BodyHeight / 2, 0);
            }

            if (thing.Kind == FilmKind.Template) _air = [.. place.AllBelow<ParticleSystem>(true)];
        }

        public void Freeze(bool isFrozen)
        {
            if (Puppet != null) Puppet.Speed = isFrozen ? 0 : 1;
            foreach (var air in _air)
                if (isFrozen) air.Pause(false);
                else air.Play(false);
        }

        public void Show(float time)
        {
            var alpha = thing.AlphaAt(time);
            place.IsActive = alpha > 0;
            (panel.Alpha, place.LocalPosition, place.LocalScale, place.LocalAngles) =
                (alpha, thing.PlaceAt(time), thing.ScaleAt(time), new Vector3(0, 0, thing.TurnAt(time)));
            foreach (var air in _air) panel.Include(air); // panels come and go, and change their order
            for (; _done < thing.Deeds.Count && thing.Deeds[_done].At <= time; _done++)
            {
                var (_, verb, word) = thing.Deeds[_done];
                if (verb == "does") Puppet?.Play(word, time == 0);
                else if (verb == "looks" && Puppet != null) (Puppet.FacesLeft, Puppet.TurnsAway) = (word == "left", word == "away");
                else if (verb == "shows" && Picture.Exists())
                {
                    Picture.PictureName = word;
                    Settle();
                }
            }
        }
    }
}
