using System.Text;

namespace CrumbClub.Core;

/// <summary>
/// Borrows one text builder for the length of a block. Don't copy it: both copies would return the same builder to the
/// pool. It is a ref struct to make that unlikely.
/// </summary>
public ref struct SharedStringBuilderScope
{
    private StringBuilder? m_builder;

    public StringBuilder Builder => m_builder ??= StringUtils.Pop();

    public override string ToString() => Builder.ToString();

    public void Dispose()
    {
        StringUtils.Push(m_builder);
        m_builder = null;
    }
}
