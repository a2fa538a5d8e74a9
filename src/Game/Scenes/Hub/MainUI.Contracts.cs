using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The three contract cards. One that isn't held leads to the mall, the others say until when they hold.
public sealed partial class MainUI
{
    const int MonthContract = 2, WeekContract = 3, LifetimeContract = 4;   // ContractData.type
    const int ContractTab = 1;                                              // of the mall
    const float TipFade = 0.2f;                                             // seconds
    const int HoldsUntil = 1085, HoldsForLife = 1086;                       // Message ids

    public TipButtonAdvanced TipWeek = null!, TipMonth = null!, TipLifetime = null!;

    /// <summary>Over a card whose contract isn't held: it leads to the mall. Held, it says what that is.</summary>
    public TipButtonAdvanced TipWeekSubBtn = null!, TipMonthSubBtn = null!, TipLifetimeSubBtn = null!;

    /// <summary>A box that says until when a contract holds, over a blurred picture of everything; it lies on the card that was touched.</summary>
    public CanvasGroup layoutContractBg = null!;
    public RawImage imageContractTipBg = null!;
    public SceneObject layoutContractTip = null!;
    public Label textContractName = null!, textContractDes = null!;

    ContractData? contractDataWeek, contractDataMonth, contractDataLifetime;
    bool isContractTipEnable;

    void OnPlayerDataListContract(List<ContractData> contracts)
    {
        (contractDataWeek, contractDataMonth, contractDataLifetime) = (null, null, null);
        var now = VelmoraFormula.UnixTimeNow();
        foreach (var contract in contracts)
            if (contract.type == LifetimeContract)
                contractDataLifetime = contract;
            else if (!contract.HoldsAt(now))
                Log.Detail($"契約過期: mall_id={contract.mall_id}");
            else if (contract.type == MonthContract)
                contractDataMonth = contract;
            else if (contract.type == WeekContract)
                contractDataWeek = contract;
        Show(contractDataWeek, TipWeek, TipWeekSubBtn);
        Show(contractDataMonth, TipMonth, TipMonthSubBtn);
        Show(contractDataLifetime, TipLifetime, TipLifetimeSubBtn);
    }

    static void Show(ContractData? contract, TipButtonAdvanced card, TipButtonAdvanced empty)
    {
        card.Interactable = contract is not null;
        empty.SetActive(contract is null);
        if (contract is null)
            return;
        (card.TargetGraphic as Image)?.Show(FrameLook.On, IsBetter(contract));
        card.SetupTitleTextBoard(contract.name, Describe(contract), new(0, -190), ETipButtonType.ClickDisplay, useBlur: true);
    }

    /// <summary>More was made of it than it was sold as.</summary>
    static bool IsBetter(ContractData contract) => PlayerData.instance.ListProductData?.Find(product => product.id == contract.mall_id)?.upgrade_id > 0;

    static string Describe(ContractData contract)
    {
        var until = VelmoraFormula.UnixTimeToLocalDateTime(contract.deadline);
        return contract.type == LifetimeContract ? Messages.Text(HoldsForLife) : Messages.Text(HoldsUntil, until.Year, until.Month, until.Day);
    }

    /// <param name="mallType">That of the card. Without such a contract the mall opens where it is sold.</param>
    public void OnClickContractTipBtn(int mallType)
    {
        var (contract, card) = mallType switch
        {
            MonthContract => (contractDataMonth, TipMonth),
            WeekContract => (contractDataWeek, TipWeek),
            LifetimeContract => (contractDataLifetime, TipLifetime),
            _ => (null, null),
        };
        if (card is null)
            Log.Error($"mallType錯誤, 只能用周月終生卡 mallType={mallType}");
        if (card is null || contract is null)
        {
            OnClickEmptyContractTipBtn();
            return;
        }
        isContractTipEnable = true;
        (textContractName.Text, textContractDes.Text) = (contract.name, Describe(contract));
        layoutContractTip.Position = card.Object.Position;
        BlurBehind();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        if (!isContractTipEnable)
            return;
        imageContractTipBg.Texture = picture;
        layoutContractBg.Alpha = 0;
        layoutContractBg.SetActive(true);
        layoutContractBg.FadeTo(1, TipFade);
    }

    public override bool StepBack()
    {
        var isOpen = isContractTipEnable;
        OnClickContractBg();
        return isOpen;
    }

    public void OnClickContractBg()
    {
        if (!isContractTipEnable)
            return;
        isContractTipEnable = false;
        EventManager.Send(EventID.SetBlurUICamera, 0);
        layoutContractBg.FadeTo(0, TipFade).OnComplete(() => layoutContractBg.SetActive(false));
    }

    public void OnClickEmptyContractTipBtn() =>
        Enter(Door.To("ui_mall"), static mall => mall.Run(((IHasTabs)mall).StartOpenWithTab(ContractTab)));
}
