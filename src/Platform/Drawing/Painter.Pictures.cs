using System.Numerics;

namespace Stage;

/// <summary>Pictures that are stretched, repeated or only partly seen.</summary>
public sealed partial class Painter
{
    /// <summary>
    /// Stretches it over the area, but its borders keep their size: <paramref name="unit"/> is how long a picture's unit is here. Where the
    /// area is too small for both borders, they shrink together.
    /// </summary>
    public void DrawSliced(Picture picture, Rect area, Color color, float unit = 1, bool withMiddle = true)
    {
        var grid = new Grid(picture, area, unit);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (withMiddle || row != 1 || column != 1)
                    DrawPart(
                        picture.Page, grid.X(column), grid.Y(row), grid.X(column + 1), grid.Y(row + 1), grid.U(column), grid.V(row),
                        grid.U(column + 1), grid.V(row + 1), color);
    }

    /// <summary>The same, but what lies between the borders is repeated instead of stretched.</summary>
    public void DrawTiled(Picture picture, Rect area, Color color, float unit = 1)
    {
        var grid = new Grid(picture, area, unit);
        var tile =
            new Vector2(picture.Width - picture.Borders.Left - picture.Borders.Right, picture.Height - picture.Borders.Top - picture.Borders.Bottom) * unit;
        if (tile.X <= 0 || tile.Y <= 0) return;
        for (var row = 0; row < 3; row++)
        {
            var height = row == 1 ? tile.Y : MathF.Max(grid.Y(row + 1) - grid.Y(row), 1e-6f);
            for (var y = grid.Y(row); y < grid.Y(row + 1) - 1e-5f; y += height)
            {
                var tall = MathF.Min(1, (grid.Y(row + 1) - y) / height);
                for (var column = 0; column < 3; column++)
                {
                    var width = column == 1 ? tile.X : MathF.Max(grid.X(column + 1) - grid.X(column), 1e-6f);
                    for (var x = grid.X(column); x < grid.X(column + 1) - 1e-5f; x += width)
                    {
                        var wide = MathF.Min(1, (grid.X(column + 1) - x) / width);
                        DrawPart(picture.Page, x, y, x + width * wide, y + height * tall, grid.U(column), grid.V(row),
                            grid.U(column) + (grid.U(column + 1) - grid.U(column)) * wide, grid.V(row) + (grid.V(row + 1) - grid.V(row)) * tall, color);
                    }
                }
            }
        }
    }

    /// <summary>Only as much of it as the amount says, from 0 to 1.</summary>
    public void DrawFilled(Picture picture, Rect area, Color color, float amount, FillDirection way)
    {
        if (amount <= 0) return;
        if (amount >= 1)
        {
            Draw(picture, area, color);
            return;
        }

        if (way >= FillDirection.Clockwise)
        {
            DrawSector(picture, area, color, amount, way == FillDirection.Clockwise);
            return;
        }

        var (from, to) = way is FillDirection.LeftToRight or FillDirection.BottomToTop ? (0f, amount) : (1 - amount, 1f);
        if (way is FillDirection.LeftToRight or FillDirection.RightToLeft)
            DrawQuad(picture.Page, new(area.X + area.Width * from, area.Y, area.Width * amount, area.Height),
                picture.U0 + (picture.U1 - picture.U0) * from, picture.V0, picture.U0 + (picture.U1 - picture.U0) * to, picture.V1, color);
        else
            DrawQuad(picture.Page, new(area.X, area.Y + area.Height * from, area.Width, area.Height * amount),
                picture.U0, picture.V1 + (picture.V0 - picture.V1) * to, picture.U1, picture.V1 + (picture.V0 - picture.V1) * from, color);
    }

    /// <summary>From twelve o'clock on, in eighths, so that each corner of the picture gets one of its own.</summary>
    private void DrawSector(Picture picture, Rect area, Color color, float amount, bool clockwise)
    {
        var middle = At(new(.5f, .5f));
        var last = At(OnRim(0));
        for (var eighth = 0; eighth < 8 && eighth < amount * 8; eighth++)
        {
            var next = At(OnRim(MathF.Min(amount, (eighth + 1) / 8f)));
            DrawTriangle(picture.Page, middle, last, next);
            last = next;
        }

        Vector2 OnRim(float turn)
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            var direction = new Vector2(clockwise ? sine : -sine, cosine);
            return new Vector2(.5f) + direction / (2 * MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y)));
        }

        Corner At(Vector2 place) => new(area.X + area.Width * place.X, area.Y + area.Height * place.Y,
            picture.U0 + (picture.U1 - picture.U0) * place.X, picture.V1 + (picture.V0 - picture.V1) * place.Y, color);
    }

    /// <summary>From its upper left corner to the lower right one, y downwards as on the page.</summary>
    private void DrawPart(PicturePage page, float left, float top, float right, float bottom, float u0, float v0, float u1, float v1, Color color)
    {
        if (right - left > 1e-6f && bottom - top > 1e-6f) DrawQuad(page, new(left, -bottom, right - left, bottom - top), u0, v0, u1, v1, color);
    }

    /// <summary>The lines that cut a picture into nine, on the area (y downwards from 0 at its origin) and on the page.</summary>
    private readonly struct Grid
    {
        private readonly Vector4 _x, _y, _u, _v;

        public Grid(Picture picture, Rect area, float unit)
        {
            var borders = picture.Borders;
            var shrinkX = unit * MathF.Min(1, area.Width / MathF.Max((borders.Left + borders.Right) * unit, 1e-6f));
            var shrinkY = unit * MathF.Min(1, area.Height / MathF.Max((borders.Top + borders.Bottom) * unit, 1e-6f));
            _x = new(area.X, area.X + borders.Left * shrinkX, area.Right - borders.Right * shrinkX, area.Right);
            _y = new(-area.Top, -area.Top + borders.Top * shrinkY, -area.Y - borders.Bottom * shrinkY, -area.Y);
            var (u, v) = ((picture.U1 - picture.U0) / picture.Width, (picture.V1 - picture.V0) / picture.Height);
            _u = new(picture.U0, picture.U0 + borders.Left * u, picture.U1 - borders.Right * u, picture.U1);
            _v = new(picture.V0, picture.V0 + borders.Top * v, picture.V1 - borders.Bottom * v, picture.V1);
        }

        public float X(int line) => _x[line];
        public float Y(int line) => _y[line];
        public float U(int line) => _u[line];
        public float V(int line) => _v[line];
    }
}
