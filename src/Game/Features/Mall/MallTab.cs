using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One page of the mall. Its rows are made when it is first seen, and keep themselves fresh.</summary>
public sealed class MallTab : Component
{
    /// <summary>Holds the rows.</summary>
    public UIRect Content = null!;

    /// <summary>Is copied for each product.</summary>
    public MallUIItemBase Model = null!;

    bool isSetup;

    public void Show(IEnumerable<ProductData> products)
    {
        SetActive(true);
        if (isSetup)
            return;
        isSetup = true;
        Run(StartSetup([.. products]));
    }

    IEnumerator StartSetup(List<ProductData> products)
    {
        foreach (var product in products)
        {
            Model.Copy(Content.Object, active: false).Setup(product);
            yield return null;
        }
    }
}
