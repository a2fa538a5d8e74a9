using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The letter that is being read.</summary>
public sealed class UIMailContent : Component
{
    public Label Subject = null!, Text = null!;

    /// <summary>Whose letter it is.</summary>
    public UIMail? Current { get; private set; }

    public void Set(UIMail row)
    {
        Current = row;
        SetActive(true);
        (Subject.Text, Text.Text) = (row.Mail.subject, row.Mail.body);
    }
}
