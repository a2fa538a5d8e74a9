using System.Numerics;

namespace Velmora.Engine;

/// <summary>A line that the player types, also by the system's input method. <c>&lt;InputField hint="請輸入名字" maxLength="8"/&gt;</c></summary>
[Needs(typeof(Image)), Needs(typeof(Mask))]
public partial class InputField : Control, IPointerClick, IDrag
{
    const float Margin = 20, CaretWidth = 3;
    const float BlinkTime = 0.53f;

    [Authored] string _text = "";
    [Authored] bool _isWrong;
    UIRect _caret = null!, _selection = null!;
    int _at, _anchor;                        // the caret, and where the selection began, in characters
    double _blinkStart;

    /// <summary>Shows the text; made when the file has none.</summary>
    public Label? Label;
    /// <summary>Seen while nothing has been typed.</summary>
    public Label? Placeholder;
    /// <summary>Longest text in letters; 0 has no limit.</summary>
    public int MaxLength;
    /// <summary>Shows dots in place of letters.</summary>
    public bool IsSecret;
    public bool DigitsOnly;
    /// <summary>Shown in the colour of a wrong entry.</summary>
    public bool IsWrong
    {
        get => _isWrong;
        set
        {
            _isWrong = value;
            Show(FrameLook.Wrong, value);
        }
    }

    public UIEvent<string> OnChange = new();
    /// <summary>Enter was pressed: the player is done.</summary>
    public UIEvent OnSubmit = new();

    /// <summary>Enter was pressed or the field left.</summary>
    public UIEvent<string> OnEndEdit = new();

    public event Action<string> Changed
    {
        add => OnChange.Add(value);
        remove => OnChange.Remove(value);
    }

    /// <summary>The field that gets what is typed.</summary>
    public static InputField? Focused { get; private set; }

    public bool IsFocused => Focused == this;

    /// <summary>Where letters are added, at the lower edge: the input method shows below it what it offers.</summary>
    internal Vector2 TypingPoint => new(UITree.AreaOf(_caret.Object).Min.X, UITree.AreaOf(Object).Min.Y);

    /// <summary>What stands in the empty field.</summary>
    public string Hint
    {
        get => Placeholder?.Text ?? "";
        set => (Placeholder ??= Line("Placeholder", "hint")).Text = value;
    }

    /// <summary>Changing it tells everybody who listens, also when code does it.</summary>
    public string Text
    {
        get => _text;
        set
        {
            value = Allowed(value ?? "", room: MaxLength > 0 ? MaxLength : int.MaxValue);
            if (value == _text)
                return;
            _text = value;
            _at = _anchor = Math.Min(_at, value.Length);
            if (!WasCreated)
                return;
            Show();
            OnChange.Invoke(value);
        }
    }

    protected override void Created()
    {
        base.Created();
        Show(FrameLook.Wrong, _isWrong);
        _selection = Part("Selection", "selection");
        Label ??= Object.Child("Text")?.Get<Label>() ?? Line("Text", "");
        Label.HasTags = false;
        _caret = Part("Caret", "caret");
        Show();
    }

    Label Line(string name, string style)
    {
        var label = new SceneObject(name, Object) { Layer = Object.Layer }.Add<Label>();
        (label.Style, label.Wraps, label.Align) = (style, false, TextAlign.Left);
        label.Rect.Fill();
        (label.Rect.OffsetMin, label.Rect.OffsetMax) = (new(Margin, 0), new(-Margin, 0));
        return label;
    }

    UIRect Part(string name, string style)
    {
        var image = Object.Child(name)?.Get<Image>() ?? new SceneObject(name, Object) { Layer = Object.Layer }.Add<Image>();
        (image.Style, image.CatchesTouches) = (style, false);
        (image.Rect.AnchorMin, image.Rect.AnchorMax, image.Rect.Pivot) = (new(0, 0.5f), new(0, 0.5f), new(0, 0.5f));
        image.SetActive(false);
        return image.Rect;
    }

    public void Focus()
    {
        if (IsFocused || !CanBeUsed)
            return;
        Focused?.Leave();
        Focused = this;
        (_anchor, _at) = (0, _text.Length);
        Show();
    }

    /// <summary>Ends typing and tells everybody who listens.</summary>
    public void Leave()
    {
        if (!IsFocused)
            return;
        Focused = null;
        _anchor = _at;
        Show();
        OnEndEdit.Invoke(_text);
    }

    internal static void LeaveUnless(SceneObject? touched)
    {
        if (Focused is not null && touched?.GetAbove<InputField>() != Focused)
            Focused.Leave();
    }

    internal static void Reset() => Focused = null;

    protected override void Disabled()
    {
        base.Disabled();
        Leave();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsFocused)
            Focus();
        MoveTo(LetterUnder(e.Position), select: false);
    }

    public void OnPointerClick(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => MoveTo(LetterUnder(e.Position), select: true);

    protected override void Step()
    {
        if (!IsFocused)
            return;
        while (IsFocused && Input.TakeStroke() is { } stroke)       // a key may end the typing
            if (stroke.Key is { } key)
                Edit(key, stroke.Selects);
            else
                Insert(stroke.Text);
        _caret.SetActive(IsFocused && (GameTime.RealSinceStart - _blinkStart) % (2 * BlinkTime) < BlinkTime);
    }

    void Show()
    {
        _blinkStart = GameTime.RealSinceStart;
        Show(FrameLook.Focused, IsFocused);
        Label!.Text = IsSecret ? new string('•', Letters(_text)) : _text;
        Placeholder?.SetActive(_text.Length == 0);
        _caret.SetActive(IsFocused);
        _selection.SetActive(IsFocused && Selects);
        var (from, caret, to) = (XOf(From), XOf(_at), XOf(To));
        var room = Get<UIRect>()!.Width - 2 * Margin;
        var start = IsFocused ? Math.Min(0, room - caret) : 0;           // a long text moves so that the caret is seen
        Label.Rect.AnchoredPosition = new(start, 0);
        var height = Label.FontSizeShown * 1.15f;
        (_caret.AnchoredPosition, _caret.SizeDelta) = (new(Margin + start + caret, 0), new(CaretWidth, height));
        (_selection.AnchoredPosition, _selection.SizeDelta) = (new(Margin + start + from, 0), new(to - from, height));
    }

    float XOf(int at) => Label!.Layout().CaretAt(Letters(_text[..at])).X;

    int LetterUnder(Vector2 point)
    {
        var x = (UITree.ToLocal(Label!.Object, point) ?? default).X - Label.Rect.Area.Min.X;
        var at = 0;
        while (at < _text.Length && (XOf(at) + XOf(After(at))) / 2 < x)
            at = After(at);
        return at;
    }
}
