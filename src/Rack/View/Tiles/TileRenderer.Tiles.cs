namespace CoreRack;

public sealed partial class TileRenderer
{
    /// <summary>Records that are made once and handed out again for each picture, so that scrolling leaves nothing to clear away.</summary>
    public sealed class Tiles<T> where T : class, new()
    {
        private const int Capacity = 256;

        private readonly T[] _tilesArray = new T[Capacity];
        private int _tilesArrayEnd;

        /// <summary>How many are handed out.</summary>
        public int Length => _tilesArrayEnd;

        public T this[int index]
        {
            get => _tilesArray[index];
            set => _tilesArray[index] = value;
        }

        public void Init()
        {
            for (var i = 0; i < Capacity; i++) _tilesArray[i] = new T();
            _tilesArrayEnd = 0;
        }

        public void Reset() => _tilesArrayEnd = 0;

        public T AddTile() => _tilesArrayEnd < Capacity
            ? _tilesArray[_tilesArrayEnd++]
            : throw new InvalidOperationException($"A board shows at most {Capacity} cells at once");
    }
}
