/*
 * Tests the marks that tell a player something waits, from the flag that is set to the mark that
 * is drawn. SetPrompt changes the cache that PromptCacheMgr keeps and stores as JSON under
 * PROMPT_CACHE, IsShowPrompt answers from it, and UpdatePromptMark puts the answer on an object.
 * The tests share the one manager instance, the preferences and PlayerData, so a flag must be set
 * before the mark that depends on it is refreshed.
 */
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MarkTests : StageTest
{
    static PromptCacheMgr Marks => PromptCacheMgr.Instance;

    [Fact]
    public void Only_the_mall_waits_for_a_new_player()
    {
        var on = Enum.GetValues<PromptGet>().Where(mark => Marks.IsShowPrompt(mark, 1));
        Assert.Equal([PromptGet.Mall_Out, PromptGet.Mall_Page, PromptGet.Mall_FirstOpen], on);
    }

    /// <summary>
    /// Entries count from 1: 4 and 3 are the last ones of arrays that hold four and three.
    /// </summary>
    [Theory]
    [InlineData(PromptSet.Chivalry_HasEvent, 4, PromptGet.Chivalry, null)]
    [InlineData(PromptSet.Smithy_HasCompleted, 3, PromptGet.Smithy_Page, 3)]
    [InlineData(PromptSet.Hero_HasDialog, null, PromptGet.Hero, null)]
    [InlineData(PromptSet.NPC_Unit, "1024", PromptGet.NPC_Unit, "1024")]
    public void What_waits_is_kept_for_the_next_time(PromptSet set, object? what, PromptGet get, object? which)
    {
        Expect("There is no entry '9'");
        Marks.SetPrompt(set, true, what);
        Marks.SetPrompt(PromptSet.Smithy_HasCompleted, true, 9);    // there is no such tab
        Assert.True(Marks.IsShowPrompt(get, which));
        var kept = Preferences.GetText("PROMPT_CACHE");
        Marks.SetPrompt(set, false, what);
        Assert.False(Marks.IsShowPrompt(get, which));
        Assert.NotEqual(kept, Preferences.GetText("PROMPT_CACHE"));
        // Reading the stored text and writing it again must give the same text, or flags would
        // change from one start to the next.
        Assert.Equal(kept, PromptDefine.Read(kept).ToJson());

        Marks.SetPrompt(set, true, what);
        // Nothing clears the flag here but the deletion, so the manager may not go on answering
        // from what it had in memory.
        Preferences.DeleteAll();                                    // as with the account
        Assert.False(Marks.IsShowPrompt(get, which));
    }

    /// <summary>
    /// The first two texts name no field, so what is expected of them are the defaults. In the
    /// third, a list of three comes back with four entries, and null becomes an empty list or one
    /// of three.
    /// </summary>
    [Theory]
    [InlineData("{ broken")]
    [InlineData("null")]
    [InlineData("""{"Mall_FirstOpen": true, "Chivalry_HasEvent": [true, false, false], "NPC_Exist": null, "Smithy_HasCompleted": null}""")]
    public void A_damaged_store_does_no_harm(string json)
    {
        var read = PromptDefine.Read(json);
        Assert.Equal((true, 4, 3, 0), (read.Mall_FirstOpen, read.Chivalry_HasEvent.Length, read.Smithy_HasCompleted.Length, read.NPC_Exist.Count));
    }

    [Fact]
    public void A_new_item_that_was_sold_is_forgotten()
    {
        Marks.SetPrompt(PromptSet.Inventory_NewItems, true, "sword");
        PlayerData.instance.ListItemData = [new ItemData { uid = "sword", item_id = 10001, amount = 1 }];
        Assert.True(Marks.IsShowPrompt(PromptGet.Inventory_Out) && Marks.IsShowPrompt(PromptGet.Inventory_Page, 1)
            && !Marks.IsShowPrompt(PromptGet.Inventory_Page, 2));

        // These uids are plain numbers, so "sword" is no longer among them.
        PlayerData.instance.ListItemData =
            [.. Enumerable.Range(0, PlayerData.MAX_LISTITEMDATA_COUNT).Select(static i => new ItemData { uid = $"{i}", item_id = 10001 })];
        Assert.False(Marks.IsShowPrompt(PromptGet.Inventory_Out));      // a full bag holds nothing new
        // The uid has to leave the cache itself; hiding the mark would not be enough.
        Assert.Empty(Marks.Cache.Inventory_NewItems);
    }

    [Fact]
    public void A_cell_is_marked_for_the_item_that_it_shows_now()
    {
        Marks.SetPrompt(PromptSet.Inventory_NewItems, true, "new");
        var cells = Stage.Show("<Object><Image name='A' size='99 99'/><Image name='B' size='99 99'/></Object>").Children.ToArray();
        // Names the cells that have an active child, since a cell's mark hangs below the cell.
        string Marked() => string.Concat(cells.Where(cell => cell.Children.Any(mark => mark.ActiveSelf)).Select(cell => cell.Name));
        void Show(int cell, string uid) => Marks.UpdatePromptMark(PromptGet.Inventory_Item, cells[cell], default, uid);

        Show(0, "new");
        Assert.Equal("A", Marked());
        // The same cell now shows another item, as in a list that reuses its cells, so the mark it
        // got before must go.
        Show(0, "old");
        Assert.Equal("", Marked());
        Show(1, "new");
        Assert.Equal("B", Marked());
    }

    [Fact]
    public void A_mark_follows_its_thing_and_goes_with_it()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Object.LocalPosition = new(0, 0, 10);
        camera.Object.LookAt(default);
        var mailbox = new SceneObject("mailbox");
        // Ties the mark to the mailbox; the later calls name no object and only refresh it.
        Marks.UpdatePromptMark(PromptGet.Mailbox, mailbox);         // nothing waits yet
        Marks.SetPrompt(PromptSet.Mailbox_NewMail, true);
        Marks.UpdatePromptMark(PromptGet.Mailbox);
        Player.Wait(0.1f);
        // The mark is a child of the manager and not of the mailbox, so it has to be moved after
        // it.
        var mark = Assert.Single(Marks.Object.Children, child => child.IsActive);
        Assert.Equal(0, mark.Position.X, 1);

        mailbox.Position = new(1, 0, 0);
        Player.Wait(0.1f);
        Assert.True(MathF.Abs(mark.Position.X) > 50);
        mailbox.Position = new(0, 0, 20);                           // behind the camera
        Player.Wait(0.1f);
        // Out of view the mark shrinks to nothing, while a cleared flag makes it inactive, as
        // checked next.
        Assert.Equal(0, mark.LocalScale.X);

        Marks.SetPrompt(PromptSet.Mailbox_NewMail, false);
        Marks.UpdatePromptMark(PromptGet.Mailbox);
        Assert.False(mark.IsActive);

        mailbox.Position = default;
        Marks.SetPrompt(PromptSet.Mailbox_NewMail, true);
        Marks.UpdatePromptMark(PromptGet.Mailbox);
        Player.Wait(0.1f);
        Assert.Equal(1, mark.LocalScale.X);
        mailbox.Destroy();
        Player.Wait(0.1f);
        Assert.Equal(0, mark.LocalScale.X);
    }

    [Fact]
    public void A_button_that_has_gone_is_not_held_by_its_mark()
    {
        var button = LostButton();
        Marks.DelAll3DPrompts();
        Host.Run(0.2f);
        GC.Collect();
        Assert.False(button.IsAlive);
    }

    /// <summary>
    /// The button is made in a method of its own that is not inlined, so that no local of the test
    /// keeps it alive when the collector runs.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference LostButton()
    {
        var button = new SceneObject("button");
        Marks.Mark(button, waits: true, default);
        button.Destroy();
        return new WeakReference(button);
    }
}
