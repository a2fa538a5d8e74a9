using System.Diagnostics;
using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>A screen full of letters that were never shown before, and the same screen once more.</summary>
static class TextBench
{
    const int Letters = 600, InRow = 30;
    const int FirstLetter = 0x4E00;                     // where the Chinese letters begin

    public static int Run() => HiddenWindow.Play(frame =>
    {
        Show(FirstLetter + 5000, frame);                // other letters, until the code runs at full speed
        Show(FirstLetter + 6000, frame);

        Console.WriteLine($"text.first_ms: {Show(FirstLetter, frame):F1}");
        var drawn = InterfaceWork.LettersDrawn;
        Show(FirstLetter, frame);
        Console.WriteLine($"text.again: {InterfaceWork.LettersDrawn - drawn}");
    });

    static double Show(int first, Action frame)
    {
        var canvas = Canvas.Create("Text");
        var codes = Enumerable.Range(first, 2 * Letters).Where(Fonts.Has).Take(Letters).Select(char.ConvertFromUtf32).Chunk(InRow).ToList();
        var watch = Stopwatch.StartNew();
        for (var row = 0; row < codes.Count; row++)
        {
            var label = new SceneObject($"Row{row}", canvas.Object).Add<Label>();
            (label.Text, label.FontSize, label.Wraps) = (string.Concat(codes[row]), 40, false);
            label.Rect.AnchoredPosition = new(0, 500 - row * 50);
        }
        frame();
        var time = watch.Elapsed.TotalMilliseconds;
        canvas.Object.Destroy();
        frame();
        return time;
    }
}
