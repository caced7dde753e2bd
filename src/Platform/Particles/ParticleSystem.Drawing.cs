using System.Numerics;

namespace Stage;

public sealed partial class ParticleSystem
{
    /// <summary>What those that fly cover now.</summary>
    public override Rect Bounds
    {
        get
        {
            if (_count == 0) return default;
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (var i = 0; i < _count; i++)
            {
                ref var particle = ref _particles[i];
                var local = StaysInWorld ? Object.ToLocal(particle.Place) : particle.Place;
                var place = new Vector2(local.X, local.Y);
                var half = new Vector2(particle.Size / 2);
                (min, max) = (Vector2.Min(min, place - half), Vector2.Max(max, place + half));
            }

            return Rect.Between(min, max);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (_count == 0 || (Pictures?.Count > 0 ? Pictures[0] : Picture) is not { } picture) return;
        if (StaysInWorld) painter.Place(Matrix4x4.Identity);
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            var share = particle.Age / particle.Life;
            if (Pictures?.Count > 1) picture = Pictures[Math.Min((int)(share * Pictures.Count), Pictures.Count - 1)];
            var ink = ColorOverLife == null ? particle.Ink : particle.Ink * (Vector4)ColorOverLife.At(share);
            var size = particle.Size * (SizeOverLife?.At(share) ?? 1) / MathF.Max(picture.Width, picture.Height);
            var up = Vector2.UnitY;
            var length = 1f;
            if (FollowsMotion && particle.Motion != Vector3.Zero)
            {
                var speed = particle.Motion.Length();
                up = new Vector2(particle.Motion.X, particle.Motion.Y) / speed;
                length = 1 + speed * Stretch;
            }
            else if (particle.Turn != 0)
            {
                var (sine, cosine) = MathF.SinCos(particle.Turn);
                up = new(-sine, cosine);
            }

            painter.DrawTurned(picture, particle.Place, new Vector2(up.Y, -up.X) * (size * picture.Width), up * (size * length * picture.Height), ink);
        }
    }
}
