using System.Diagnostics.CodeAnalysis;

namespace CrumbClub.Core;

public static partial class ListUtils
{
    /// <summary>
    /// One pass over a list from the back, in which the caller decides item by item what goes. Until it is
    /// disposed the list must not change in any other way.
    /// </summary>
    public ref struct FastRemoveScope<T>(List<T> list)
    {
        private readonly List<T> m_list = list;
        private int m_index = list.Count;
        private int m_finalCount = list.Count;

        public bool GetNext([MaybeNullWhen(false)] out T item)
        {
            if (m_index == 0)
            {
                item = default;
                return false;
            }
            item = m_list[--m_index];
            return true;
        }

        /// <summary>Drops the item that <see cref="GetNext"/> gave last; at most once for each.</summary>
        public void RemoveCurrent() => m_list[m_index] = m_list[--m_finalCount];

        public readonly void Dispose() => m_list.RemoveRange(m_finalCount, m_list.Count - m_finalCount);
    }
}
