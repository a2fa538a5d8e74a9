using System.Collections;

namespace Velmora.Engine;

/// <summary>
/// A list as it stands at each moment. It can be walked while things are added and destroyed: what was destroyed no longer comes,
/// and nothing comes twice.
/// </summary>
public readonly struct LiveList<T>(List<T> items) : IReadOnlyList<T> where T : class
{
    public int Count => items.Count;
    public T this[int index] => items[index];

    public Walk GetEnumerator() => new(items);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Walk(List<T> items) : IEnumerator<T>
    {
        int _next;

        public T Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_next > 0 && (_next > items.Count || items[_next - 1] != Current))
            {
                var place = items.IndexOf(Current);                 // others came or went before it
                _next = place >= 0 ? place + 1 : Math.Min(_next - 1, items.Count);
            }
            if (_next >= items.Count)
                return false;
            Current = items[_next++];
            return true;
        }

        public void Reset() => _next = 0;
        public readonly void Dispose() { }
    }
}
