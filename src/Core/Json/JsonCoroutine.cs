using System.Collections;
using System.Text;
using Orvane.Core.Util;

namespace Orvane.Core.JsonUtil;

/// <summary>JSON writing in slices, so that a large save never holds up a frame.</summary>
public static class JsonCoroutine
{
    public sealed class Serializer(object? root, StringBuilder? text = null)
    {
        private static readonly TimeSpan _slice = TimeSpan.FromMilliseconds(5);

        /// <summary>Where the text is gathered.</summary>
        public StringBuilder Text { get; } = text ?? new StringBuilder();

        /// <summary>
        /// A routine that writes for 5 ms a step. When a collection was changed between two steps, the error comes as the
        /// step's value, not as an exception: the text is then incomplete.
        /// </summary>
        public IEnumerator Serialize()
        {
            var writer = new JsonWriter(isIndented: false);
            var open = new Stack<Container>();
            var isDone = false;
            try
            {
                while (!isDone)
                {
                    Exception? error = null;
                    try
                    {
                        isDone = WriteSlice(writer, open);
                    }
                    catch (Exception caught)
                    {
                        error = caught;
                        isDone = true;
                    }
                    Text.Append(writer.Text);
                    writer.Clear();
                    if (error != null || !isDone) yield return error;
                }
            }
            finally
            {
                writer.Release();
            }
        }

        private bool _hasBegun;

        private bool WriteSlice(JsonWriter writer, Stack<Container> open)
        {
            var start = WallClock.UtcNow;
            if (!_hasBegun)
            {
                _hasBegun = true;
                Begin(root, writer, open);
            }
            for (var i = 1; open.TryPeek(out var container); i++)
            {
                // The clock costs more than a value does.
                if ((i & 63) == 0 && WallClock.UtcNow - start >= _slice) return false;
                if (container.Next(writer, out var value)) Begin(value, writer, open);
                else open.Pop();
            }
            return true;
        }

        private static void Begin(object? value, JsonWriter writer, Stack<Container> open)
        {
            if (writer.TryWriteScalar(value)) return;
            var container = new Container((IEnumerable)value!);
            writer.Open(container.IsMap ? '{' : '[');
            open.Push(container);
        }
    }

    private sealed class Container(IEnumerable items)
    {
        private readonly IEnumerator _items = items is IDictionary map ? map.GetEnumerator() : items.GetEnumerator();
        private bool _isEmpty = true;

        public bool IsMap { get; } = items is IDictionary;

        /// <summary>Writes what stands before the next value, or the end of the container.</summary>
        public bool Next(JsonWriter writer, out object? value)
        {
            value = null;
            if (!_items.MoveNext())
            {
                writer.Close(IsMap ? '}' : ']', _isEmpty);
                return false;
            }
            if (IsMap)
            {
                var entry = ((IDictionaryEnumerator)_items).Entry;
                writer.WriteKey(JsonWriter.KeyText(entry.Key), ref _isEmpty);
                value = entry.Value;
            }
            else
            {
                writer.Separate(ref _isEmpty);
                value = _items.Current;
            }
            return true;
        }
    }
}
