using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Where every battle ends: the party on a blanket, then at a long table, and treasure between its bowls.</summary>
public sealed class FeastTable : PictureStage
{
    /// <summary>Metres between two guests: on the ground, beside a panel, and with the whole table for themselves.</summary>
    const float OnGround = 1.36f, Close = 1.12f, Wide = 1.58f;
    const float BesidePanel = 1.31f, TableTop = .81f, Seat = .26f, CaseFront = .9f, BowlFront = 1.32f, TableCamera = 10.9f, EndOfTable = 3.3f;
    const float MoveTime = .35f;                                // seconds

    /// <summary>What whoever has that place does at the table.</summary>
    static readonly string[] Manners = ["Stand03", "Talk", "Stand01", "Stand02", "Stand03"];

    public SceneObject Blanket = null!, Table = null!, Guests = null!, Helper = null!;

    /// <summary>Sewn on the cloth in front, where everybody's deeds lie at first.</summary>
    public SceneObject Signs = null!;

    /// <summary>Holds the treasure cases.</summary>
    public SceneObject modelTrans = null!;

    /// <summary>Shines out of the case that opens.</summary>
    public SceneLamp Shine = null!;

    /// <summary>Copied for each guest; its glaze has these colours in turn.</summary>
    public ModelRenderer Bowl = null!;
    public Color[] Glazes = [];

    static readonly Color Faint = Color.Parse("FFC06030"), Bright = Color.Parse("FFC060FF");

    readonly List<FeastGuest> _guests = [];
    /// <summary>The battlefield behind the table is a photograph, so there is time for it.</summary>
    protected override float CoarseShare => 1;

    /// <summary>Lays a place for everybody; only the first time.</summary>
    public void Invite(IEnumerable<(string Uid, KnightData? Look)> party)
    {
        if (_guests.Count > 0)
            return;
        foreach (var (uid, look) in party)
        {
            var guest = new SceneObject($"Guest_{_guests.Count}", Guests) { Layer = Guests.Layer }.Add<FeastGuest>();
            var bowl = Bowl.Copy(Guests, active: true);
            foreach (var material in bowl.OwnMaterials())
                if (material.Name == "glaze")
                    material.Color = Glazes[_guests.Count % Glazes.Length];
            guest.Bowl = bowl.Object;
            guest.Invite(uid, look);
            _guests.Add(guest);
        }
    }

    /// <summary>On the ground: who stands cheers, everybody else has sat down with a bowl.</summary>
    /// <param name="stands">For each of the party.</param>
    public void ShowBlanket(Func<int, bool> stands)
    {
        Show(onGround: true);
        Look(27, new(0, 3.15f, 8.9f), new(0, 1.5f, 0));
        for (var i = 0; i < _guests.Count; i++)
        {
            var aside = FromMiddle(i, _guests.Count);
            var place = new Vector3(aside * OnGround, .03f, -.45f + .14f * aside * aside);
            _guests[i].Put(place, -7 * aside, place + new Vector3(-.05f * aside, 0, .62f));
            _guests[i].Bowl.SetActive(!stands(i));
            _guests[i].Do(stands(i) ? "WinPose" : "Dead", stands(i) ? .12f * MathF.Abs(aside) : 0);
        }
        Helper.LocalPosition = new(FreeGap * OnGround * .8f, .03f, .7f);
    }

    /// <summary>At the table, everybody behind a bowl.</summary>
    /// <param name="besidePanel">The right third of the picture is taken.</param>
    public void ShowTable(bool besidePanel)
    {
        Show(onGround: false);
        var aside = besidePanel ? BesidePanel : 0;
        Look(24, new(aside, 3.25f, TableCamera), new(aside, 1.205f, 0));
        for (var i = 0; i < _guests.Count; i++)
        {
            var x = FromMiddle(i, _guests.Count) * (besidePanel ? Close : Wide);
            _guests[i].Put(new(x, Seat, 0), 0, new(Before(x, BowlFront, aside), TableTop, BowlFront));
            _guests[i].Bowl.SetActive(true);
            _guests[i].Do(Manners[i % Manners.Length]);
        }
        Helper.LocalPosition = new(Before(FreeGap * (besidePanel ? Close : Wide), BowlFront, aside), TableTop, BowlFront);
    }

    /// <summary>The guests move apart, for treasure comes between them.</summary>
    public void MakeRoom(int cases)
    {
        Signs.SetActive(true);
        Cam.Object.LocalMoveTo(Cam.Object.LocalPosition with { X = 0 }, MoveTime);
        for (var i = 0; i < _guests.Count; i++)
        {
            var x = FromMiddle(i, _guests.Count) * Wide;
            _guests[i].MoveAside(x, Before(x, BowlFront), MoveTime);
        }
        Helper.LocalMoveTo(Helper.LocalPosition with { X = BesideCases(cases) }, MoveTime);
    }

    /// <summary>Everybody is glad of what came out.</summary>
    public void Cheer()
    {
        foreach (var guest in _guests)
            guest.Do("WinPose", Chance.Range(0f, .25f));
    }

    /// <summary>Puts a treasure case on the table, hidden; the first one on the left. Never calls back when there is no such model.</summary>
    public IEnumerator LoadCase(string bundle, string model, int index, int count, Action<SceneObject> made) =>
        GetOrAdd<AssetKeeper>().Load<SceneObject>(bundle, model, template =>
        {
            var figure = template.Copy(modelTrans, active: false);
            figure.SetLayerBelow(modelTrans.Layer);
            figure.LocalPosition = new(BetweenGuests(index, count), TableTop, CaseFront);
            made(figure);
        });

    /// <summary>Light gathers round a case that trembles: something good is in it.</summary>
    public IEnumerator HoldBreath(SceneObject treasure, float seconds)
    {
        ShineOver(treasure, Faint);
        Tween.To(() => Shine.Color, color => Shine.Color = color, Bright, seconds).WithTarget(Shine);
        yield return treasure.Punch(new(.035f, 0, 0), seconds, vibrato: 14);
    }

    /// <summary>A case is open, and shines.</summary>
    /// <param name="burst">Seen once over it; may be missing.</param>
    public void LightUp(SceneObject treasure, ParticleSystem? burst)
    {
        ShineOver(treasure, Bright);
        if (burst is null)
            return;
        var light = burst.Copy(treasure, active: true);
        light.Object.SetLayerBelow(treasure.Layer);
    }

    void ShineOver(SceneObject treasure, Color color)
    {
        Tween.Kill(Shine);
        Shine.Object.LocalPosition = treasure.LocalPosition + new Vector3(0, .75f, .1f);
        Shine.Color = color;
        Shine.SetActive(true);
    }

    /// <summary>Where a point of the table is seen, in canvas units from the middle of the screen.</summary>
    public Vector2 SeenAt(Vector3 local)
    {
        var at = Cam.WorldToViewport(Object.ToWorld(local));
        return (new Vector2(at.X, at.Y) - new Vector2(.5f)) * Canvas.Size;
    }

    /// <summary>The one between two guests that is nearest to the middle.</summary>
    float FreeGap => _guests.Count % 2 == 0 ? 0 : .5f;

    /// <summary>Where one of some things lies that must hide nobody.</summary>
    float BetweenGuests(int index, int count) => Before((FromMiddle(index, count) - (HasGapLeft(count) ? .5f : 0)) * Wide, CaseFront);

    /// <summary>In the next gap. When there is none left, at the end of the table.</summary>
    float BesideCases(int cases) => HasGapLeft(cases) || cases < _guests.Count - 1
        ? BetweenGuests(cases, cases) : MathF.Min((Math.Max(_guests.Count, cases + 1) / 2f - .14f) * Wide, EndOfTable);

    /// <summary>So many things can't lie evenly in the gaps: there is one more gap, for the helper.</summary>
    bool HasGapLeft(int count) => (count + _guests.Count) % 2 == 0;

    /// <summary>Where something nearer to the camera stands, to be seen just below somebody.</summary>
    static float Before(float x, float front, float camera = 0) => camera + (x - camera) * (1 - front / TableCamera);

    static float FromMiddle(int index, int count) => index - (count - 1) / 2f;

    void Show(bool onGround)
    {
        Blanket.SetActive(onGround);
        Table.SetActive(!onGround);
    }

    void Look(float fieldOfView, Vector3 from, Vector3 to)
    {
        Cam.FieldOfView = fieldOfView;
        Cam.Object.LocalPosition = from;
        Cam.Object.LookAt(Object.ToWorld(to));
    }
}
