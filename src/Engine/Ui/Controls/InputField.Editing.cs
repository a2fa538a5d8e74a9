/*
 * Turns keys and typed letters into changes of the text, the caret and the selection. The caret
 * _at and the other end _anchor are indexes into _text in 16-bit characters; when equal, nothing
 * is selected. Step passes keys to Edit and letters to Insert, and deleting, cutting and pasting
 * end in Insert too, which replaces the selection.
 */
using System.Text;

namespace Velmora.Engine;

public partial class InputField
{
    void Edit(EditKey key, bool select)
    {
        switch (key)
        {
            // Without select, a selection collapses to its left end and the caret takes no further
            // step.
            case EditKey.Left: MoveTo(Selects && !select ? From : Before(_at), select); break;
            case EditKey.Right: MoveTo(Selects && !select ? To : After(_at), select); break;
            case EditKey.Home: MoveTo(0, select); break;
            case EditKey.End: MoveTo(_text.Length, select); break;
            case EditKey.SelectAll:
                _anchor = 0;
                MoveTo(_text.Length, select: true);
                break;
            case EditKey.Backspace: Delete(Before(_at)); break;
            case EditKey.Delete: Delete(After(_at)); break;
            case EditKey.Copy or EditKey.Cut when Selects:
                // Cutting from a secret field still removes the letters, but the clipboard keeps
                // what it had.
                if (!IsSecret)
                    Clipboard.Text = _text[From..To];
                if (key == EditKey.Cut)
                    Insert("");
                break;
            case EditKey.Paste: Clipboard.Read(Paste); break;
            case EditKey.Enter: Submit(); break;
        }
    }

    void Submit()
    {
        // Leaving first means OnEndEdit is heard before OnSubmit, with the focus already gone.
        Leave();
        OnSubmit.Invoke();
    }

    int From => Math.Min(_at, _anchor);
    int To => Math.Max(_at, _anchor);
    bool Selects => _at != _anchor;

    // Letters beyond 16 bits take two characters, between which the caret never stands.
    int Before(int at) => at > 1 && char.IsLowSurrogate(_text[at - 1]) ? at - 2 : Math.Max(at - 1, 0);
    int After(int at) => at < _text.Length - 1 && char.IsHighSurrogate(_text[at]) ? at + 2 : Math.Min(at + 1, _text.Length);

    void MoveTo(int at, bool select)
    {
        _at = at;
        if (!select)
            _anchor = at;
        Show();
    }

    void Delete(int other)
    {
        // An existing selection outweighs other; at the text's edge other equals _at, so nothing
        // is removed.
        if (!Selects)
            _anchor = other;
        Insert("");
    }

    /// <summary>Puts a text in the place of the selection.</summary>
    void Insert(string text)
    {
        var rest = _text[..From] + _text[To..];
        // With MaxLength 8 and 3 of 8 letters selected, the rest is 5 and 3 may come in.
        text = Allowed(text, MaxLength > 0 ? MaxLength - Letters(rest) : int.MaxValue);
        var changed = _text[..From] + text + _text[To..];
        _at = _anchor = From + text.Length;
        if (changed != _text)
        {
            _text = changed;
            OnChange.Invoke(changed);
        }
        Show();
    }

    void Paste(string text)
    {
        if (IsFocused)                                      // still
            Insert(text);
    }

    string Allowed(string text, int room)
    {
        var allowed = new StringBuilder();
        foreach (var rune in text.EnumerateRunes())
        {
            if (Rune.IsControl(rune) || DigitsOnly && !Rune.IsDigit(rune))
                continue;
            // Skipped letters use up no room.
            if (room-- <= 0)
                break;
            allowed.Append(rune);
        }
        return allowed.Length == text.Length ? text : allowed.ToString();
    }

    static int Letters(string text)
    {
        var count = 0;
        foreach (var _ in text.EnumerateRunes())
            count++;
        return count;
    }
}
