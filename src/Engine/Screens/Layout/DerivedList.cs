using System.Collections;
using static Stage.Ui;

/// <summary>The elements of a list below each other, each as its own text. Stands in for cells that nobody has made yet.</summary>
public class DerivedList : UIBinderBase
{
    private const int Most = 20;

    public string Property = "";

    protected override void OnCreated()
    {
        bindEvents = BindEvents.Start;
        base.OnCreated();
    }

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == Property) OnBind();
    }

    protected override void OnBind()
    {
        Object.DestroyChildren();
        if (Invoke(hostViewModel, Property).Reference is not ICollection list) return;
        foreach (var element in list.Cast<object?>().Take(Most)) Frame("row", 16, 4, Text(BindableValue.OfObject(element).ToString())).Build(Object);
    }
}
