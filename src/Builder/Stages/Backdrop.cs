namespace Velmora.Builder.Stages;

/// <summary>Pictures that lie behind a whole screen: a usual one shows their middle, wider and narrower ones what goes on round it.</summary>
static class Backdrop
{
    public const int SeenWidth = 1920, SeenHeight = 1080;
    public const int Width = SeenWidth + 2 * Aside, Height = SeenHeight + 2 * Above;

    /// <summary>Enough for the widest and the narrowest screen, and whole blocks of a JPEG.</summary>
    public const int Aside = 336, Above = 192;

    /// <summary>The same view from the same place, with more round it.</summary>
    public static Shot Grown(this Shot shot, int width = Width) => shot with
    {
        Width = width, Height = Height, FieldOfView = 2 * MathF.Atan(MathF.Tan(shot.FieldOfView * MathF.PI / 360) * Height / SeenHeight) * 180 / MathF.PI,
    };
}
