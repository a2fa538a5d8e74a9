using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Fills its object with the buttons of one choice: a copy of the template below it for each style, or for each colour.</summary>
public sealed class CreateCharacterBtnList : Component
{
    public CreateCharacterBtn Choice = null!;

    /// <summary>How many there are; left out, one for each colour.</summary>
    public int Count;

    /// <summary>Where they begin to count.</summary>
    public int From;

    /// <summary>Shown on the part of a button that is called "Color".</summary>
    public Color[] Colors = [];

    /// <summary>The first button.</summary>
    public CreateCharacterBtn First { get; private set; } = null!;

    public int Length => Math.Max(Count, Colors.Length);

    protected override void Created()
    {
        for (var i = 0; i < Length; i++)
        {
            var button = Choice.Object.Copy(Object, active: false).Get<CreateCharacterBtn>()!;
            button.btnIndex = From + i;
            button.Object.Name = $"{Choice.btnType}{button.btnIndex}";
            if (i < Colors.Length)
                button.Object.Find("Color")!.Get<Graphic>()!.Color = Colors[i];
            button.ShowIcon(EGender.Female);
            button.SetActive(true);
            First ??= button;
        }
    }
}
