/*
 * Looks for a knight by name and puts the result in place of the guests' rows. StartSearch follows
 * the text field, and ShowFound shows the answer and tells the scene by SearchStart or SearchEnd.
 * EndSearch leaves the list empty, so its callers fill it again or leave the screen.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Looking for one knight by name. Every letter asks again; only the answer to what stands in the field counts.
public sealed partial class RecruitUI
{
    public InputField searchInput = null!;

    FriendData? _found;

    /// <summary>The list shows who was looked for, in place of the guests.</summary>
    public bool isSearchMode { get; private set; }

    public void StartSearch(string name)
    {
        if (name.Length == 0)
            return;
        isSearchMode = true;
        VelmoraMessageMgr.RequestSearchPlayer(new USearchPlayer { Name = name }, reply =>
        {
            if (!IsDestroyed && isSearchMode && searchInput.Text == name)
                ShowFound(reply.ReturnCode == EReturnCode.RETURN_SUCCESS ? reply.GetSearchResult() : null);
        });
    }

    void ShowFound(FriendData? found)
    {
        // The same knight found by a longer name keeps its row, and the scene needn't seat its
        // figure again. A null result goes on, so the text for nobody appears.
        if (found is not null && found.user_id == _found?.user_id)
            return;
        Clear();
        (_found, selectedUID) = (found, found?.user_id ?? "");
        ShowNobody(found is null);
        SetInviteArea(found is not null);
        if (found is null)
        {
            EventManager.Send(BarEvents.SearchEnd);
            return;
        }
        AddRow(found);
        SetupMessage(found);
        EventManager.Send(BarEvents.SearchStart, found);
    }

    public void OnCancelSearchClick()
    {
        EndSearch();
        UpdateGuestList(isUpdateMode: true, "");
    }

    void EndSearch()
    {
        searchInput.Text = "";
        // Outside a search the guests' rows and the choice stay as they are.
        if (!isSearchMode)
            return;
        (isSearchMode, _found, selectedUID) = (false, null, "");
        Clear();
        EventManager.Send(BarEvents.SearchEnd);
        SetInviteArea(Recruits.Here.Any());
    }
}
