namespace CoreRack;

public sealed partial class TileRenderer
{
    private const float SingleDepth = 4;

    /// <summary>The tile with its share of the frame. It brings its own corners, where it has no neighbour on two sides.</summary>
    private void BuildSingleTile()
    {
        _board!.LocalPosition = new Vector3(0, 0, SingleDepth);
        if (_bgTiles.Find(tile => tile._x == _singleX && tile._y == _singleY) is not { } single) return;
        AddTile(single, 0, 0, _halfTexel);
        var (left, right) = (Has(-1, 0), Has(1, 0));
        var (down, up) = (Has(0, -1), Has(0, 1));
        if (!left) AddSide(-.765f, 0);
        if (!right) AddSide(.265f, 1);
        if (!down) AddLevel(-.765f, 0);
        if (!up) AddLevel(.265f, 1);

        bool Has(int dx, int dy) => _bgTiles.Exists(tile => tile._x == _singleX + dx && tile._y == _singleY + dy);

        void AddSide(float x, int u)
        {
            var arm = u == 0 ? -.265f : 0;
            if (down) Add(x, -.5f, .5f, .5f, u, 1, 1, 0);
            else AddCorner(-.765f, -.265f, 0);
            if (up) Add(x, 0, .5f, .5f, u, 1, 1, 0);
            else AddCorner(.265f, 0, 1);

            void AddCorner(float y, float armY, int v)
            {
                Add(x, y, .5f, .5f, u, v, 1, 1);
                Add(x, armY, .5f, .265f, u, 1, 1, 0);
                Add(arm, y, .265f, .5f, 1, v, 0, 1);
            }
        }

        void AddLevel(float y, int v)
        {
            if (right) Add(0, y, .5f, .5f, 1, v, 0, 1);
            if (left) Add(-.5f, y, .5f, .5f, 1, v, 0, 1);
        }

        void Add(float x, float y, float w, float h, int u, int v, int uSize, int vSize) =>
            AddPatch(_mainMeshData, 0, 0, FrameDepth, new TilePatch(x, y, w, h, u, v, uSize, vSize));
    }
}
