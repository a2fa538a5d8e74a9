using SkiaSharp;

namespace Velmora.Builder.Chart;

/// <summary>The sea chart of the story: a sheet for each chapter in "img_chart/pack", and all of them together, small, as "chart",
/// with half a sheet of open sea round them.</summary>
sealed class SeaChart : IMaker
{
    /// <summary>Sheets lie beside each other as the story goes; every second row runs back.</summary>
    const int Columns = 5, Rows = 3;
    const int Small = 5;                                            // times

    IEnumerable<string> IMaker.Code => ["Chart", "Stages", "Places", "Figures", "Modelling", "Photo"];

    static string FileOf(int chapter) => $"img_chart/pack/sheet{chapter:00}.jpg";

    public IEnumerable<MadeFile> List(Content content)
    {
        for (var i = 0; i < Chapters.All.Length; i++)
        {
            var draw = Chapters.All[i];
            yield return new(FileOf(i + 1), "", () => draw().Photograph());
        }
        string[] sheets = [.. Enumerable.Range(1, Chapters.All.Length).Select(FileOf)];
        yield return new("img_chart/pack/chart.jpg", "", () => Lay(sheets.Select(content.Read))) { Uses = sheets };
    }

    static byte[] Lay(IEnumerable<byte[]> sheets)
    {
        const int width = ChartSheet.Width / Small, height = ChartSheet.Height / Small;
        using var chart = new SKBitmap(width * (Columns + 1), height * (Rows + 1));
        using (var canvas = new SKCanvas(chart))
        {
            canvas.Translate(width / 2, height / 2);
            using var sea = SKImage.FromEncodedData(new ChartSheet(new SeaPrint("")).Photograph());
            for (var row = -1; row <= Rows; row++)
                for (var column = -1; column <= Columns; column++)
                    Put(canvas, sea, row, column);
            var placed = sheets.Select(static (file, i) =>
                (Sheet: SKImage.FromEncodedData(file), Row: i / Columns, Column: i / Columns % 2 == 0 ? i % Columns : Columns - 1 - i % Columns)).ToList();
            foreach (var (sheet, row, column) in placed)
                Put(canvas, sheet, row, column);
            foreach (var (sheet, row, column) in placed)
                using (sheet)
                    Blur(canvas, sheet, row, column);
        }
        using var data = chart.Encode(SKEncodedImageFormat.Jpeg, 88);
        return data.ToArray();

        static void Put(SKCanvas canvas, SKImage sheet, int row, int column) =>
            canvas.DrawImage(sheet, SKRect.Create(column * width, row * height, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

        // What lies beside a sheet is seen while that one is shown whole: its edge runs out into it, or there would be a seam.
        static void Blur(SKCanvas canvas, SKImage sheet, int row, int column)
        {
            const int reach = 40;
            var (left, top, right, bottom) = (column * width, row * height, (column + 1) * width, (row + 1) * height);
            Run(new(0, 0, Small, sheet.Height), new(left - reach, top, left, bottom), new(left, 0), new(left - reach, 0));
            Run(new(sheet.Width - Small, 0, sheet.Width, sheet.Height), new(right, top, right + reach, bottom), new(right, 0), new(right + reach, 0));
            Run(new(0, 0, sheet.Width, Small), new(left, top - reach, right, top), new(0, top), new(0, top - reach));
            Run(new(0, sheet.Height - Small, sheet.Width, sheet.Height), new(left, bottom, right, bottom + reach), new(0, bottom), new(0, bottom + reach));

            void Run(SKRect edge, SKRect beside, SKPoint from, SKPoint to)
            {
                using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
                fade.Shader = SKShader.CreateLinearGradient(from, to, [SKColors.Black, SKColors.Transparent], SKShaderTileMode.Clamp);
                canvas.SaveLayer(beside, null);
                canvas.DrawImage(sheet, edge, beside, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                canvas.DrawRect(beside, fade);
                canvas.Restore();
            }
        }
    }
}
