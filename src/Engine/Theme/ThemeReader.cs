/*
 * Turns the XML of a theme into colours, text styles, symbols and frames, which it adds to the
 * given Theme. Read takes the colours first, then the other elements in the order of the file, and
 * at last links frames to the styles and frames they name. A frame is built from Frame through
 * LayersOf to Layer; its colours and numbers pass through Value, which looks up a $name along the
 * chain of like. Faults are gathered while fallback values keep the reading going, and Theme.Read
 * throws them once Read returns.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Velmora.Engine;

/// <summary>
/// Reads a theme. A frame may be <c>like</c> another: it takes over its layers and attributes, and fills in what those call <c>$name</c>.
/// An <c>abstract</c> frame is only there for others to be like it.
/// </summary>
sealed class ThemeReader(Theme theme, string fileName)
{
    public readonly MarkupFaults Faults = new(fileName);
    /// <summary>
    /// Elements of the frames met so far, abstract ones too. Like searches here, so a frame can
    /// only be like one above it; Known takes from here the element to blame.
    /// </summary>
    readonly Dictionary<string, XElement> _frames = new(StringComparer.OrdinalIgnoreCase);

    public void Read(string xml)
    {
        if (Faults.Parse(xml) is not { } root)
            return;
        // Colours come first so that texts and frames can use them wherever they stand in the
        // file. A colour that builds on another must still stand below it.
        foreach (var element in root.Elements("color"))
            theme.Add(Name(element), Colors(element, element.Attribute("value"), element).Top);
        foreach (var element in root.Elements())
            switch (element.Name.LocalName)
            {
                case "color": break;
                case "text": theme.Add(Text(element)); break;
                // An abstract frame is only remembered; its layers are read, and their faults
                // found, when a frame that is like it is built.
                case "frame" when element.Attribute("abstract") is not null: _frames[Name(element)] = element; break;
                case "frame": theme.Add(Frame(element)); break;
                case "symbol": theme.Add(new Symbol(Name(element), element.Attribute("path")?.Value ?? "")); break;
                default: Faults.Add(element, $"A theme has no <{element.Name}>."); break;
            }
        // Links wait until all frames are read, so a frame may name one further down. Abstract
        // frames are not in the theme, so naming one as a state is a fault.
        foreach (var frame in theme.Frames)
        {
            frame.TextStyle = Known(frame, frame.Text, theme.Text(frame.Text));
            frame.DisabledFrame = Known(frame, frame.Disabled, theme.Frame(frame.Disabled));
            frame.OnFrame = Known(frame, frame.On, theme.Frame(frame.On));
            frame.FocusedFrame = Known(frame, frame.Focused, theme.Frame(frame.Focused));
            frame.WrongFrame = Known(frame, frame.Wrong, theme.Frame(frame.Wrong));
        }
    }

    T? Known<T>(FrameStyle frame, string name, T? found) where T : class
    {
        if (name.Length > 0 && found is null)
            Faults.Add(_frames[frame.Name], $"Frame '{frame.Name}' names '{name}', which is not in the theme.");
        return found;
    }

    string Name(XElement element)
    {
        var name = element.Attribute("name")?.Value ?? "";
        if (name.Length == 0)
            Faults.Add(element, $"This {element.Name} needs a name.");
        return name;
    }

    TextStyle Text(XElement element)
    {
        var like = element.Attribute("like") is { } other ? theme.Text(other.Value) : null;
        var style = (like ?? new TextStyle { Name = "" }) with { Name = Name(element) };
        foreach (var attribute in element.Attributes())
        {
            var (top, bottom) = attribute.Name.LocalName is "color" or "outline" or "shadow" or "gradient" ? Colors(element, attribute, element) : default;
            style = attribute.Name.LocalName switch
            {
                "name" or "like" => style,
                "size" => style with { Size = Number(attribute, element) },
                "grow" => style with { Grow = Number(attribute, element) },
                "color" => style with { Color = top },
                "gradient" => style with { Gradient = new(top, bottom) },
                "spacing" => style with { Spacing = Number(attribute, element) },
                "lineSpacing" => style with { LineSpacing = Number(attribute, element) },
                "align" when Enum.TryParse<TextAlign>(attribute.Value, true, out var align) => style with { Align = align },
                "outline" => style with { OutlineColor = top },
                "outlineWidth" => style with { OutlineWidth = Number(attribute, element) },
                "shadow" => style with { ShadowColor = top },
                "shadowOffset" => style with { ShadowOffset = Numbers(attribute, element) is var n ? new(n[0], n[1]) : default },
                _ => Unknown(style, attribute),
            };
        }
        return style;
    }

    T Unknown<T>(T style, XAttribute attribute)
    {
        Faults.Add(attribute, $"Unknown or wrong: {attribute}.");
        return style;
    }

    FrameStyle Frame(XElement element)
    {
        var name = Name(element);
        // Stored before the layers are gathered, so that Like can recognise a frame that names
        // itself; Known needs the element later.
        _frames[name] = element;
        var layers = LayersOf(element);
        // The layers of a frame lie side by side in the list that all frames share, and FirstLayer
        // with LayerCount marks its stretch. Inherited layers are built anew for each frame, since
        // their $names, shape and corner depend on the frame that uses them.
        var first = theme.Layers.Count;
        var reach = 0f;
        foreach (var layer in layers)
            theme.Layers.Add(Layer(layer, element, ref reach));
        return new FrameStyle
        {
            Name = name,
            Text = Find(element, "text")?.Value ?? "",
            Disabled = Find(element, "disabled")?.Value ?? "",
            On = Find(element, "on")?.Value ?? "",
            Focused = Find(element, "focused")?.Value ?? "",
            Wrong = Find(element, "wrong")?.Value ?? "",
            Drop = Number(Find(element, "drop"), element),
            Rise = Number(Find(element, "rise"), element),
            Unit = Number(Find(element, "unit"), element),
            Reach = reach + 1,
            FirstLayer = first,
            LayerCount = layers.Count,
            Core = FrameCore.Of(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(theme.Layers)[first..]),
        };
    }

    /// <summary>Its own layers over those of the frame that it is like.</summary>
    List<XElement> LayersOf(XElement frame)
    {
        // Layers of the furthest ancestor come first. The recursion ends in a new list, so adding
        // to it leaves the XML as it was.
        List<XElement> layers = Like(frame) is { } like ? LayersOf(like) : [];
        layers.AddRange(frame.Elements());
        return layers;
    }

    XElement? Like(XElement frame)
    {
        if (frame.Attribute("like")?.Value is not { } name)
            return null;
        // The second test keeps a frame that is like itself from sending LayersOf and Find round
        // without end.
        if (_frames.TryGetValue(name, out var like) && like != frame)
            return like;
        Faults.Add(frame, $"There is no frame '{name}' above this one.");
        return null;
    }

    /// <summary>
    /// The frame's own attribute wins, then that of the nearest frame up the chain; null when none
    /// has it.
    /// </summary>
    XAttribute? Find(XElement frame, string attribute) =>
        frame.Attribute(attribute) ?? (Like(frame) is { } like ? Find(like, attribute) : null);

    FrameLayer Layer(XElement element, XElement frame, ref float reach)
    {
        var layer = new FrameLayer();
        var (shape, paint) = (FrameShape.Ticket, FramePaint.Down);
        if (Find(frame, "shape") is { } common)
            Enum.TryParse(common.Value, true, out shape);
        layer.Form.X = Number(Find(frame, "corner"), frame);
        if (element.Name.LocalName is not ("fill" or "line"))
            Faults.Add(element, $"A frame has no <{element.Name}>, only <fill> and <line>.");
        if (element.Name.LocalName == "line")
            layer.Form.Y = 2;
        foreach (var attribute in element.Attributes())
            switch (attribute.Name.LocalName)
            {
                case "inset": layer.Inset = Four(Numbers(attribute, frame)); break;
                case "shares" or "at": layer.Place = Four(Numbers(attribute, frame)); break;
                case "corner": layer.Form.X = Number(attribute, frame); break;
                case "width": layer.Form.Y = Number(attribute, frame); break;
                case "soft": layer.Form.Z = Number(attribute, frame); break;
                case "shape" when Enum.TryParse(attribute.Value, true, out shape): break;
                case "paint" when Enum.TryParse(attribute.Value, true, out paint): break;
                case "when" when attribute.Value == "pressed": break;
                // Only the presence of this attribute counts: the distance is the frame's own
                // drop, whatever value stands here.
                case "drops": layer.Form.W = Number(Find(frame, "drop"), frame); break;
                case "color":
                    var (top, bottom) = Colors(frame, attribute, element);
                    (layer.Top, layer.Bottom) = (top.ToBytes(), bottom.ToBytes());
                    break;
                case "size": layer.Size = BitConverter.SingleToUInt32Bits(Number(attribute, frame)); break;
                default: Faults.Add(attribute, $"Unknown or wrong: {attribute}."); break;
            }
        // Shape takes bits 0 to 3, paint bits 4 to 7, and bit 8 is set when there is a "when".
        // Round with Stripes and "when" gives 1 + 48 + 256 = 305.
        layer.Kinds = (uint)shape | (uint)paint << 4 | (element.Attribute("when") is null ? 0 : 1u) << 8;
        // A negative inset begins outside the frame and softness widens it: inset -6 with soft 4
        // reaches 4 - (-6) = 10. A thing in its own place reaches its size plus the larger offset.
        // The widest layer decides, and Frame adds 1.
        var least = Math.Min(Math.Min(layer.Inset.X, layer.Inset.Y), Math.Min(layer.Inset.Z, layer.Inset.W));
        var size = BitConverter.UInt32BitsToSingle(layer.Size);
        reach = Math.Max(reach, Math.Max(layer.Form.Z - least, size + Math.Max(layer.Place.Y, layer.Place.W)));
        return layer;
    }

    /// <summary>
    /// Numbers lets through 1, 2 or 4 values. Two are repeated: "4 8" becomes left 4, top 8, right
    /// 4, bottom 8.
    /// </summary>
    static Vector4 Four(float[] n) => n.Length switch
    {
        1 => new(n[0]),
        2 => new(n[0], n[1], n[0], n[1]),
        _ => new(n[0], n[1], n[2], n[3]),
    };

    /// <summary>"FFD97E", "gold", "gold 50%", "FFD97E EDA544" from top to bottom.</summary>
    (Color Top, Color Bottom) Colors(XElement frame, XAttribute? attribute, XElement element)
    {
        // A percentage sets the alpha of the colour before it: "FFD97E EDA544 50%" leaves the top
        // alone and gives the bottom an alpha of 0.5. One colour serves both ends, of three the
        // middle one is dropped, and none at all gives white.
        var colors = new List<Color>();
        foreach (var part in Value(attribute, frame).Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (part[^1] == '%' && colors.Count > 0 && float.TryParse(part[..^1], CultureInfo.InvariantCulture, out var percent))
                colors[^1] = colors[^1].WithAlpha(percent / 100);
            else if (theme.TryColor(part, out var color) || Color.TryParse(part, out color))
                colors.Add(color);
            else
                Faults.Add(element, $"'{part}' is no colour.");
        return colors.Count > 0 ? (colors[0], colors[^1]) : (Color.White, Color.White);
    }

    float Number(XAttribute? attribute, XElement frame) => attribute is null ? 0 : Numbers(attribute, frame)[0];

    float[] Numbers(XAttribute attribute, XElement frame)
    {
        var parts = Value(attribute, frame).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                Faults.Add(attribute, $"'{parts[i]}' is no number.");
        if (numbers.Length is 1 or 2 or 4)
            return numbers;
        // Four zeros stand in for a wrong count, an empty value included, so that callers can
        // still index the result.
        Faults.Add(attribute, $"{attribute.Name} takes 1, 2 or 4 numbers.");
        return [0, 0, 0, 0];
    }

    string Value(XAttribute? attribute, XElement frame)
    {
        var value = attribute?.Value ?? "";
        // A leading $ makes the whole value a name: "$face" on a layer takes the attribute face of
        // the frame being built, or of the nearest one it is like. What is found is returned as it
        // stands, not looked up again.
        if (!value.StartsWith('$'))
            return value;
        if (Find(frame, value[1..]) is { } given)
            return given.Value;
        Faults.Add(frame, $"This frame must say what its '{value[1..]}' is.");
        return "";
    }
}
