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
            foreach (var (i, file) in sheets.Index())
            {
                using var sheet = SKImage.FromEncodedData(file);
                var (row, column) = (i / Columns, i % Columns);
                Put(canvas, sheet, row, row % 2 == 0 ? column : Columns - 1 - column);
            }
        }
        using var data = chart.Encode(SKEncodedImageFormat.Jpeg, 88);
        return data.ToArray();

        static void Put(SKCanvas canvas, SKImage sheet, int row, int column) =>
            canvas.DrawImage(sheet, SKRect.Create(column * width, row * height, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
