namespace Velmora.Builder.Modelling;

/// <summary>Planes, of which only is known how far any point lies from them all: the squares of its distances, added up.</summary>
readonly record struct Planes(double XX, double XY, double XZ, double XW, double YY, double YZ, double YW, double ZZ, double ZW, double WW, int Count)
{
    public static Planes Through(Vector3 place, Vector3 normal)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, place);
        return new(x * x, x * y, x * z, x * w, y * y, y * z, y * w, z * z, z * w, w * w, 1);
    }

    public static Planes operator +(in Planes a, in Planes b) => new(a.XX + b.XX, a.XY + b.XY, a.XZ + b.XZ, a.XW + b.XW, a.YY + b.YY, a.YZ + b.YZ, a.YW + b.YW,
        a.ZZ + b.ZZ, a.ZW + b.ZW, a.WW + b.WW, a.Count + b.Count);

    public float MeanSquareTo(Vector3 p) =>
        (float)((p.X * (XX * p.X + 2 * (XY * p.Y + XZ * p.Z + XW)) + p.Y * (YY * p.Y + 2 * (YZ * p.Z + YW)) + p.Z * (ZZ * p.Z + 2 * ZW) + WW) / Count);
}
