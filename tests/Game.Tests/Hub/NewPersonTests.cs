/*
 * Shows that a new kind of person needs only a Door that names its type and screen. Nothing here
 * hands StallDoor to the game: the test makes a person of that type, touches it and expects the
 * stall to open, then to be unloaded by the back key.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>A kind of person that only its door knows, with a screen that does nothing by itself.</summary>
sealed class StallDoor : Door
{
    public const NpcType Sells = (NpcType)99;

    public override string Screen => "stall";
    public override NpcType[] People => [Sells];
}

public sealed class UIStall : UIBlurCanvasBase;

public sealed class NewPersonTests : StageTest
{
    [Fact]
    public void A_touch_leads_through_the_door_and_the_back_key_back()
    {
        // The templates have to exist before Setup asks for them. Their names follow from the
        // person's template and the door's Screen: "seller" is npc/seller, "stall" is ui/stall.
        Bundles.AddTemplate("npc/seller", "<ModelRenderer name='seller'/>")
            .AddTemplate("ui/stall", "<UIStall with='CanvasGroup'><RawImage name='imageBg'/><Label text='糖葫蘆'/></UIStall>");
        var square = Markup.Read("<Object><VelmoraCamera pos='0 1 10' rot='0 180 0'/><SceneNpc/></Object>", "square").Copy(null, active: true);
        var person = square.GetBelow<SceneNpc>()!;
        person.Setup([new Entity_Npc.Param { id = 1, template = "seller", type = StallDoor.Sells }]);
        Player.WaitFor(() => person.IsDone, "somebody");

        person.OnPointerClick(new PointerEvent());
        Player.WaitToSee("糖葫蘆");
        Player.Back();
        Player.WaitFor(static () => UICanvasBase.GetUI<UIStall>() is null, "the square");
    }
}
