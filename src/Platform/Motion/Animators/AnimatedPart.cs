using System.Numerics;

namespace Stage;

/// <summary>
/// A thing that clips move. It remembers how it was built and what the clips have added to that, so that they can change their part of it
/// and leave the rest to others.
/// </summary>
internal sealed class AnimatedPart
{
    private const int Glides = (int)ClipChannel.Picture;

    private readonly SceneObject _thing;
    private readonly Vector3 _scale;
    private readonly float _alpha;
    private readonly float[] _shown = [0, 0, 0, 1, 1, 1];
    private readonly float[] _wanted = [0, 0, 0, 1, 1, 1];
    private readonly float[] _before = [0, 0, 0, 1, 1, 1];
    private int _touched;

    public AnimatedPart(SceneObject thing)
    {
        _thing = thing;
        _scale = thing.LocalScale;
        _alpha = Alpha;
    }

    public bool IsGone => !_thing.Exists();

    private float Alpha
    {
        get => _thing.Get<Panel>() is { } panel ? panel.Alpha : _thing.Get<Renderer>() is { } renderer ? renderer.Color.A : 1;
        set
        {
            if (_thing.Get<Panel>() is { } panel) panel.Alpha = value;
            else if (_thing.Get<Renderer>() is { } renderer) renderer.Color = renderer.Color.WithAlpha(value);
        }
    }

    /// <summary>From here the next clip takes over gradually.</summary>
    public void Remember() => _shown.CopyTo(_before, 0);

    /// <summary>As it was built, unless a clip says something else.</summary>
    public void Clear() => (_wanted[0], _wanted[1], _wanted[2], _wanted[3], _wanted[4], _wanted[5]) = (0, 0, 0, 1, 1, 1);

    public void Want(ClipTrack track, float time)
    {
        if ((int)track.Channel < Glides)
        {
            _touched |= 1 << (int)track.Channel;
            _wanted[(int)track.Channel] = track.Curve.At(time);
        }
        else if (track.Channel == ClipChannel.Presence)
        {
            _thing.IsActive = track.StepAt(time) > 0;
        }
        else
        {
            var picture = PictureAtlas.Find(track.Pictures![(int)track.StepAt(time)]);
            if (_thing.Get<SpriteRenderer>() is { } sprite) sprite.Picture = picture;
            else if (_thing.Get<PictureWidget>() is { } widget) widget.Picture = picture;
        }
    }

    /// <summary>The share says how far the new clip has taken over from what was.</summary>
    public void Show(float share)
    {
        if (_touched == 0) return;
        var (x, y, turn) = (_shown[0], _shown[1], _shown[2]);
        for (var i = 0; i < Glides; i++) _shown[i] = share < 1 ? _before[i] + (_wanted[i] - _before[i]) * share : _wanted[i];
        if (Touches(ClipChannel.X) || Touches(ClipChannel.Y)) _thing.LocalPosition += new Vector3(_shown[0] - x, _shown[1] - y, 0);
        if (Touches(ClipChannel.Turn) && _shown[2] != turn) _thing.Turn(Vector3.UnitZ, _shown[2] - turn);
        if (Touches(ClipChannel.Width) || Touches(ClipChannel.Height)) _thing.LocalScale = new(_scale.X * _shown[3], _scale.Y * _shown[4], _scale.Z);
        if (Touches(ClipChannel.Alpha)) Alpha = _alpha * _shown[5];
    }

    private bool Touches(ClipChannel channel) => (_touched >> (int)channel & 1) != 0;
}
