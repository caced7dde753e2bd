/*
 * Builds the shadow from quarter-cell strips in the empty cells, the ring around the board
 * included. Each cell looks only at its neighbours: DrawSide covers the lower half of its right
 * edge, DrawTop the left half of its upper edge, and DrawCorner the quadrant where both meet.
 * Strips of adjoining cells therefore have to agree on where a shadow goes on and where it ends.
 */
namespace CoreRack;

/// <summary>The soft shadow of the board on what lies behind it: empty cells draw it along the tiles to their right and above.</summary>
internal static class TileShadows
{
    private const float Half = .5f;

    public static void Draw(TileOccupancy tiles, Action<int, int, TilePatch> draw)
    {
        foreach (var (x, y) in tiles.EmptyCells())
        {
            var (right, up, left, down) = (tiles.Has(x + 1, y), tiles.Has(x, y + 1), tiles.Has(x - 1, y), tiles.Has(x, y - 1));
            var (upRight, upLeft, downRight) = (tiles.Has(x + 1, y + 1), tiles.Has(x - 1, y + 1), tiles.Has(x + 1, y - 1));
            if (right) DrawSide(down || downRight);
            if (up) DrawTop(left || upLeft);
            // Called even with no tile to the right or above, because a tile that touches only
            // diagonally needs its corner.
            DrawCorner();

            void DrawSide(bool goesOn)
            {
                // A tile below or to the lower right carries the shadow on, so one straight piece
                // does; otherwise the lowest quarter is an end piece.
                if (goesOn)
                {
                    draw(x, y, new(.25f, -.5f, .25f, .5f, 2.5f, 2, Half, 0));
                    return;
                }

                draw(x, y, new(.25f, -.5f, .25f, .25f, 3, 2.5f, Half, Half));
                draw(x, y, new(.25f, -.25f, .25f, .25f, 2.5f, 2, Half, 0));
            }

            void DrawTop(bool goesOn)
            {
                if (goesOn)
                {
                    draw(x, y, new(-.5f, .25f, .5f, .25f, 2, 2.5f, 0, Half));
                    return;
                }

                draw(x, y, new(-.5f, .25f, .25f, .25f, 3.5f, 2, Half, Half));
                draw(x, y, new(-.25f, .25f, .25f, .25f, 2, 2.5f, 0, Half));
            }

            void DrawCorner()
            {
                switch (up, right, upRight)
                {
                    // Two edges meet in an inner corner, which fills the whole quadrant whether or
                    // not the diagonal cell has a tile.
                    case (true, true, _):
                        draw(x, y, new(0, 0, .5f, .5f, 2, 2, 1, 1));
                        break;
                    case (true, false, false):
                        draw(x, y, new(.25f, .25f, .25f, .25f, 2, 3, Half, Half));
                        draw(x, y, new(0, .25f, .25f, .25f, 2, 2.5f, 0, Half));
                        break;
                    case (true, false, true):
                        draw(x, y, new(0, .25f, .5f, .25f, 2, 2.5f, 0, Half));
                        break;
                    // For a lone tile at (5, 5), cell (4, 4) draws this corner, between the end
                    // pieces of (4, 5) and (5, 4).
                    case (false, false, true):
                        draw(x, y, new(.25f, .25f, .25f, .25f, 3, 2, Half, Half));
                        break;
                    // With no tile diagonally above, the side ends here: straight up to a quarter,
                    // then an end piece.
                    case (false, true, false):
                        draw(x, y, new(.25f, .25f, .25f, .25f, 2, 3.5f, Half, Half));
                        draw(x, y, new(.25f, 0, .25f, .25f, 2.5f, 2, Half, 0));
                        break;
                    case (false, true, true):
                        draw(x, y, new(.25f, 0, .25f, .5f, 2.5f, 2, Half, 0));
                        break;
                }
            }
        }
    }
}
