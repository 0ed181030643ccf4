using System.Text;

namespace CrumbClub.Core;

/// <summary>
/// Borrows one text builder for the length of a block. Never copied while it holds one, or two owners would
/// give the same builder back; hence confined to the stack.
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
