/*
 * Shows the next adviser and a ring of marks for the gauge, and lets the player call that adviser
 * with a tap. Created builds the ring and starts loading two effects; after that, UpdateStaff
 * redraws everything from Shown whenever a turn begins or the points or gauge change.
 * ShowStaffReady reacts only when readiness changes, so the flash plays once per filling and not
 * at each redraw.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The adviser who comes next, and the gauge that has to be full for that.</summary>
public sealed class AdviserCall : BattlePanel
{
    static readonly Color Filled = Color.Parse("FFD24E"), Unfilled = Color.Parse("3D4C86");

    public VelmoraButton staffBtn = null!;
    public CharacterIconBig staffImage = null!;
    public SceneObject staffCounterImage = null!, staffEffectAnchor = null!, staffAlertObj = null!;
    public Sign gaugeRef = null!;
    public Label staffName = null!;

    readonly List<Sign> _gauge = [];
    Routine? _staffReady;
    bool _isStaffReady;

    /// <summary>Flash and glow of one who is ready. Nothing while one isn't here.</summary>
    ParticleSystem? e81021, e81024;

    protected override void Created()
    {
        for (var i = 0; i < Battle.FullGauge; i++)
        {
            _gauge.Add(gaugeRef.Copy(staffCounterImage, active: true));
            // Spreads the marks evenly round the circle, the first half a step from zero: with six
            // marks the angles would be -30, -90, -150 and so on.
            _gauge[i].Object.LocalAngles = new(0, 0, -(i + 0.5f) * 360 / Battle.FullGauge);
        }
        LoadEffect(81021, staffEffectAnchor, effect => e81021 = effect);
        LoadEffect(81024, staffEffectAnchor, effect => e81024 = effect);
    }

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.TurnBegan or BattleEvent.PointsChanged or BattleEvent.GaugeChanged)
            UpdateStaff();
    }

    void UpdateStaff()
    {
        // Marks with an index below the counter are filled: at 2, those are marks 0 and 1. This is
        // done even when no adviser is left and the button goes.
        for (var i = 0; i < _gauge.Count; i++)
            _gauge[i].Color = i < Shown.staffCounter ? Filled : Unfilled;
        var adviser = Shown.NextAdviser;
        staffBtn.SetActive(adviser is not null);
        if (adviser is null)
            return;
        if (VelmoraTable.Hero.Get(adviser.monsterId) is { } row)
            staffImage.Set(row.group_id);
        staffName.Text = adviser.Name;
        ShowStaffReady(Shown.staffCounter >= Battle.FullGauge);
    }

    void ShowStaffReady(bool isReady)
    {
        if (isReady == _isStaffReady)
            return;
        _isStaffReady = isReady;
        // Ends a flash still waiting to light the glow, which would otherwise come on after the
        // gauge has been emptied.
        _staffReady?.Kill();
        e81024?.SetActive(false);
        if (isReady)
            _staffReady = Run(StaffFlowEffect());
    }

    IEnumerator StaffFlowEffect()
    {
        // The flash comes first and the glow follows 0.3 seconds later; an effect that hasn't
        // loaded by its moment is passed over.
        e81021?.Flash();
        yield return Wait.Seconds(0.3f);
        e81024?.SetActive(true);
    }

    public void OnStaffClick()
    {
        // The call is tried first, and the alert appears only if it is refused. While the alert is
        // up, further taps start no second timer.
        if (!Fight.Turns.PlayStaffSkillAnimation() && !staffAlertObj.ActiveSelf)
            Run(ShowStaffAlert());
    }

    IEnumerator ShowStaffAlert()
    {
        staffAlertObj.SetActive(true);
        yield return Wait.Seconds(2);
        staffAlertObj.SetActive(false);
    }
}
