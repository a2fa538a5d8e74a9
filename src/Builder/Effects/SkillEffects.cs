/*
 * Lists the files that show a skill landing, each with a function that makes its bytes when asked.
 * A skill in Gags.Small gets a model and a copy of the blow of its kind with that model put in.
 * One in Gags.Grand gets a model, a stage that holds the model, a backdrop and the blow, and a
 * camera file that goes with the stage. The backdrops are made once per attribute and shared.
 * Files refer to each other by path and by the name after the #, so a name changed in one place
 * must be changed in the other.
 */
using System.Text;
using Velmora.Builder.Icons.Signs;
using Velmora.Protocol;

namespace Velmora.Builder.Effects;

/// <summary>
/// What one sees of each skill where it lands: the blow of its kind, and the thing that its name speaks of (<see cref="Gags"/>).
/// Last skills and advisers' have a stage and a camera of their own for it.
/// </summary>
sealed class SkillEffects : IMaker
{
    /// <summary>
    /// Values of skill_type that move the stage to one side; any other value leaves it in the
    /// middle.
    /// </summary>
    const int EveryMember = 1, EveryEnemy = 4;
    /// <summary>Metres from the middle of the stage to the middle of either side.</summary>
    const float Side = 4;

    /// <summary>Degrees round the party from which nobody in it stands behind another.</summary>
    const float Aside = 14;

    /// <summary>
    /// Indexed by a skill's attribute, 0 to 9, and the names are part of the paths of the hit
    /// files. A skill that does not heal and has an attribute outside this range makes KindOf
    /// throw.
    /// </summary>
    static readonly string[] Kinds = ["buff", "hit", "cut", "stab", "fire", "ice", "thunder", "nature", "light", "dark"];
    /// <summary>
    /// Runs parallel to Kinds: entry 4 is the backdrop for fire. A grand stage names its backdrop
    /// by attribute, so an attribute in use needs an entry here.
    /// </summary>
    static readonly string[] Colors = ["F0B64A", "F08A4A", "E0604A", "5F9450", "F0703A", "5FA8E0", "6A55B8", "4FA86A", "F0B64A", "5A3F8A"];

    /// <summary>
    /// Folders that the props draw on: Weapon takes its mesh from Figures, Good from Icons/Goods,
    /// Sign from Icons/Signs and Tree from Places/Parts.
    /// </summary>
    IEnumerable<string> IMaker.Code => ["Effects", "Figures", "Icons/Goods", "Icons/Signs", "Places/Parts", "Modelling", "Photo"];

    /// <summary>
    /// An iterator: nothing here runs until the result is walked, and meshes and texts are made
    /// later still, when the function of a file is called.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content)
    {
        // Without the tables it is not known which skills exist, so the list stays empty.
        if (!content.HasTables)
            yield break;
        // Several rows can share a posedialog_id, on which ToDictionary alone would throw; the
        // first row in table order speaks for the group.
        var skills = content.Tables.Skill.param.GroupBy(skill => skill.posedialog_id).ToDictionary(rows => rows.Key, rows => rows.First());
        // Gags without a skill are passed over, which also keeps the lookup by id below from
        // failing.
        foreach (var (id, gag) in Gags.Small.Where(gag => skills.ContainsKey(gag.Key)))
        {
            // The common effect that this skill's own one is built on, such as effect/hit_fire.xml
            // for attribute 4 without healing.
            var blow = $"effect/hit_{KindOf(skills[id])}.xml";
            // The name given to Hit is the one that the XML below asks for after the #, so the two
            // must agree. That XML also uses the name of the Way as the object's name, so renaming
            // a member of Way changes the effect.
            yield return new($"effect/thing_{id}.glb", Glyph.Symbols, () => GltfWriter.Write(gag.Hit($"thing_{id}")));
            yield return new($"effect/hit_{id}.xml", blow, () =>
                With(content.Read(blow), $"""<ModelRenderer name="{gag.Way}" model="effect/thing_{id}#thing_{id}" with="Animator"/>""")) { Uses = [blow] };
        }
        // Made for every colour, whether or not a grand skill uses it; the position in Colors
        // becomes the number in the file name.
        foreach (var (attribute, color) in Colors.Index())
            yield return new($"effect/backdrop_{attribute}.glb", color, () => GltfWriter.Write(Gag.Backdrop($"backdrop_{attribute}", Hex(color))));
        foreach (var (id, gag) in Gags.Grand.Where(gag => skills.ContainsKey(gag.Key)))
        {
            var skill = skills[id];
            // The backdrop is kept as a bare name because it serves twice below, as the file and
            // as the mesh in it.
            var (blow, backdrop) = ($"effect/hit_{KindOf(skill)}.xml", $"backdrop_{skill.attribute}");
            // +4 for a skill on all enemies, -4 for one on the whole party, 0 for the rest. The
            // sign is used again below: a negative place means the party.
            var place = skill.skill_type switch { EveryEnemy => Side, EveryMember => -Side, _ => 0 };
            yield return new($"effect/grand_thing_{id}.glb", $"{place} {Glyph.Symbols}",
                () => GltfWriter.Write(gag.Grand($"grand_thing_{id}", isForParty: place < 0)));
            // Only a stage at the party is turned, and stage and camera turn together.
            var turn = place < 0 ? Aside : 0;
            // The blow is pasted whole into an inactive object, so its file has to begin with an
            // element; an XML declaration in the middle would make the result invalid.
            yield return new($"effect/grand_{id}.xml", $"{blow} {backdrop} {place} {turn}", () => Encoding.UTF8.GetBytes($"""
                <Object>
                  <Animator name="show" pos="{place} 0 0" rot="0 {turn} 0" controller="effect/grand#grand">
                    <ModelRenderer model="effect/grand_thing_{id}#grand_thing_{id}"/>
                    <ModelRenderer name="backdrop" model="effect/{backdrop}#{backdrop}"/>
                    <Object name="blow" active="false" scale="2.1">{Encoding.UTF8.GetString(content.Read(blow))}</Object>
                  </Animator>
                </Object>
                """)) { Uses = [blow] };
            // Position, rotation and controller are the same as on the stage's Animator. Change
            // them in both, or the camera no longer frames the thing.
            yield return new($"effect_camera/grand_{id}_camera.xml", $"{place} {turn}", () => Encoding.UTF8.GetBytes($"""
                <Object>
                  <Animator pos="{place} 0 0" rot="0 {turn} 0" controller="effect/grand#grand">
                    <Camera name="Camera" rot="13 180 0" fieldOfView="36"/>
                  </Animator>
                </Object>
                """));
        }
    }

    /// <summary>
    /// Healing goes before the attribute: a skill with heal 120 and attribute 4 gives "heal", not
    /// "fire", and its attribute is not looked up at all.
    /// </summary>
    static string KindOf(Entity_Skill.Param skill) => skill.heal > 0 ? "heal" : Kinds[skill.attribute];

    /// <summary>
    /// Puts the element in as the last child of the root and leaves the rest of the text as it was.
    /// </summary>
    static byte[] With(byte[] effect, string thing)
    {
        var text = Encoding.UTF8.GetString(effect);
        // The last "</" opens the closing tag of the root, so the new line lands just before it. A
        // text with no closing tag, such as a lone <Object/>, gives -1, and Insert throws.
        return Encoding.UTF8.GetBytes(text.Insert(text.LastIndexOf("</", StringComparison.Ordinal), $"  {thing}\n"));
    }
}
